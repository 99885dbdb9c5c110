import { useIsFocused } from '@react-navigation/core';
import type { ReactNode } from 'react';
import * as z from 'zod/mini';
import { verifyWallet } from '@/api/access';
import { post } from '@/api/post';
import { grantedAccess } from '@/app-state/access';
import type { AppException } from '@/core/failures';
import { formattedPath } from '@/core/text';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { Skeleton, SkeletonGroup } from '@/design/feedback/skeleton';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { pictureOf } from '@/design/pictures/picture-of';
import { useLoaded } from '@/engine/use-loaded';
import { ItemDataCardCover } from '@/entities/cards';
import { rows, vital } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { BlockedWallet, MissingWallet } from '@/templates/no-wallet';
import { AccountBar } from './account-frame';
import cards from './cards.module.css';
import { type Entry, EntryList } from './entry-list';

const BrivonMoneyDataPageEntity = z.object({ items: vital(rows(ItemDataCardCover)) });

const getListAction = () =>
  post(
    BrivonMoneyDataPageEntity,
    '/screens/data',
    { screenName: 'BRIVON_MONEY_SERVICES', platform: 'android' },
    { guests: true },
  );

/** What can be done about the money account, for whoever has one that works. */
export default function MyBrivonMoneyPage({ close }: PageProps<'/MyBrivonMoneyPage'>) {
  const { value: wallet, failure, retry, renew } = useLoaded(verifyWallet);
  // Draws it anew for whoever comes back from unlocking it.
  useIsFocused();
  const isUsable = wallet?.verify && (!wallet.blocked || grantedAccess.walletUnlocked);
  useRefresh([Signal.verifyWallet, Signal.verifyAndRefreshWallet], ({ refresh }) =>
    refresh && !isUsable ? retry() : renew(),
  );
  // Trying again begins with the wallet, whichever request has failed.
  const errorView = (failure: AppException) => (
    <FailedPage
      failure={failure}
      buttonAction={retry}
      buttonSecondaryTitle={S.label_btn_back}
      buttonSecondaryAction={close}
    />
  );
  const content = () => {
    if (failure) return errorView(failure);
    if (!wallet) return <DefaultLoading />;
    if (!wallet.verify) return <MissingWallet wallet={wallet} />;
    return isUsable ? <Actions errorView={errorView} /> : <BlockedWallet wallet={wallet} />;
  };
  return <CommonScaffold appBar={<AccountBar />}>{content()}</CommonScaffold>;
}

const PLACEHOLDERS = [1, 2, 3, 4, 5, 6, 7, 8, 9];

function Actions({ errorView }: { errorView: (failure: AppException) => ReactNode }) {
  const { value, failure } = useLoaded(getListAction);
  if (failure) return errorView(failure);
  return (
    <>
      <CommonAppBarSliver title={S.label_item_my_brivon_money} />
      {value ? (
        <EntryList entries={(value.items ?? []).map(entryOf)} />
      ) : (
        <SkeletonGroup className={cards.cards} loading>
          {PLACEHOLDERS.map((key) => (
            <Skeleton key={key} height="calc(60 * var(--h))" radius="var(--card-radius)" />
          ))}
        </SkeletonGroup>
      )}
    </>
  );
}

/** What the collector calls two of the actions, wherever their titles come from. It has always had this blank. */
const EVENTS: Record<string, string> = {
  '/AuthBiometricsPagePagePath': ' Touch ID Button Clicked',
  '/ChangeMySecretCodePagePath': 'Change My Secret Code Button Clicked',
};

function entryOf({ title = '', label = '', thumbnail, destinationModel }: ItemDataCardCover): Entry {
  return {
    title,
    ...pictureOf(thumbnail),
    event: EVENTS[formattedPath(destinationModel?.routeName ?? '')],
    // The misspelling has always been there too.
    properties: { organism_title: 'My Brivon Moneyt', organism_type: 'mol_content_text_l' },
    onTap: () =>
      destinationModel &&
      openDestination(destinationModel, {
        title: label,
        body: destinationModel.devozeBody ?? destinationModel.body,
      }),
  };
}
