import { useEffect, useState } from 'react';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { useKeyword } from '@/core/use-settled';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage, NoResults } from '@/design/feedback/empty-screen';
import { SearchInput } from '@/design/inputs/search-input';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { isMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { OrgQuickActionCarouselV2 } from '@/organisms/controls/service-carousel/view';
import { TabBarChips } from '@/organisms/controls/tabs/chips';
import { each } from '@/organisms/shared/each';
import { type DataScreenWalletPayEntity, WalletPay } from './wallet-pay';
import styles from './wallet-pay-page.module.css';

/** All that the wallet can pay, by tag and by keyword. */
export default function WalletPayPage({ data }: PageProps<'/WalletPayPath'>) {
  const walletPay = useOwnCubit(() => new WalletPay(data.body));
  const { page, failure, found, isSearching } = useCubit(walletPay, (state) => state);
  const [typed, setTyped] = useState('');
  const keyword = useKeyword(typed);
  useEffect(() => void walletPay.load(), [walletPay]);
  useEffect(() => void walletPay.search(keyword), [walletPay, keyword]);
  if (failure) return <FailedPage appBar failure={failure} buttonAction={walletPay.load} />;

  return (
    <CommonScaffold appBar={<MainAppBar />} hideKeyboardOnTap>
      <CommonAppBarSliver title={data.title ?? ''} />
      {page ? (
        <>
          <div className={styles.search}>
            <SearchInput
              value={typed}
              onChanged={setTyped}
              hintText={S.label_search}
              isSearching={isSearching}
            />
          </div>
          {/* Its carousels would load again if they were taken away. */}
          <div hidden={found !== undefined}>
            <Services {...page} />
          </div>
          {found && <Services {...found} isFound />}
        </>
      ) : (
        <DefaultLoading />
      )}
    </CommonScaffold>
  );
}

function Services({
  listTags = [],
  organisms = {},
  isFound,
}: DataScreenWalletPayEntity & { isFound?: boolean }) {
  // The first chip looks chosen from the start, but filters only once it is tapped.
  const [tapped, setTapped] = useState<number>();
  const tag = tapped === undefined ? undefined : (listTags[tapped]?.tag ?? '');
  const carousels = Object.values(organisms)
    .filter(isMap)
    .filter(({ organismName }) => organismName === 'org_quick_action_carousel_v2');
  return (
    <>
      {listTags.length > 0 && (
        <TabBarChips
          items={listTags.map(({ label }) => ({ label: label?.text }))}
          selected={tapped ?? 0}
          onSelected={setTapped}
        />
      )}
      {each(carousels, (json) => (
        <OrgQuickActionCarouselV2 json={json} tag={tag} isWalletPay />
      ))}
      {isFound && carousels.length === 0 && <NoResults />}
    </>
  );
}
