import { useCubit } from '@/core/use-cubit';
import { FailedPage } from '@/design/feedback/empty-screen';
import { CommonScaffold } from '@/design/page/page-frame';
import { OrganismList } from '@/engine/organism-list';
import { usePageController } from '@/engine/server-page';
import { findBlock } from '@/engine/unread-block';
import { isMap, type JsonMap } from '@/entities/codecs';
import type { PageProps } from '@/navigation/routes';
import { RowsSkeleton } from '@/organisms/shared/rows-skeleton';

/** The customer's other accounts, for the wallet behind this sheet to show one of them. */
export default function OtherWalletAccountsPage({ data }: PageProps<'/otherWalletAccountsPagePath'>) {
  const controller = usePageController({ params: data.body ?? {} });
  const { page, failure } = useCubit(controller, (state) => state);
  if (failure)
    return <FailedPage failure={failure} buttonAction={() => controller.reload({ refresh: true })} />;

  const accounts = findBlock(page?.organisms, 'org_list_card_wallet_sub_account');
  const button = buttonOf(page?.organisms);
  return (
    <CommonScaffold bottomNavigationBar={button && <OrganismList organisms={{ button }} />}>
      {page ? accounts && <OrganismList organisms={{ accounts }} /> : <RowsSkeleton />}
    </CommonScaffold>
  );
}

/** The page that the button leads to is asked for with all that its destination says. Without one there is no button. */
function buttonOf(organisms?: JsonMap): JsonMap | undefined {
  const button = findBlock(organisms, 'org_sticked_buttons');
  const destination = button?.destinationModel;
  return isMap(destination)
    ? { ...button, destinationModel: { ...destination, body: destination } }
    : undefined;
}
