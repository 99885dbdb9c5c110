import { WalletSubAccountRow } from '@/design/cards/wallet-sub-account-row';
import { pictureOf } from '@/design/pictures/picture-of';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCover } from '@/entities/cards';
import type { ActionScreen } from '@/entities/destination';
import { goBack } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { readPrice, useMaskedBalance } from '@/payments/masked-balance/use-masked-balance';

/** The accounts of the wallet. The page behind the sheet that they stand in shows the one that is chosen. */
export function OrgListCardWalletSubAccount({ json }: OrganismProps) {
  const { items = [], sectionTitle, seeAll } = useOrganism(OrgCardCover, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll}>
      {each(items, (item) => (
        <Account item={item} />
      ))}
    </OrganismSection>
  );
}

function choose({ screenName = '', body = {} }: ActionScreen): void {
  refreshPage(screenName, { body });
  goBack();
}

function Account({ item }: { item: ItemDataCardCover }) {
  const { subTitle, thumbnail, action, walletBalance } = item;
  const { path, body, destinationModel } = walletBalance?.action ?? {};
  const { price, isLoading, toggle } = useMaskedBalance({
    of: 'wallet',
    destination: destinationModel,
    read: (secretCode) => readPrice({ path, body: { ...body, ...secretCode } }),
  });
  return (
    <WalletSubAccountRow
      {...pictureOf(thumbnail)}
      label={subTitle}
      onTap={action && (() => choose(action))}
      price={price}
      isLoading={isLoading}
      onToggleBalance={toggle}
    />
  );
}
