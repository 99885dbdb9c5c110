/*
 * Describes the customer's accounts: which one the wallet shows, how its balance is read, and the
 * list for choosing another. The choice isn't stored here but travels as walletId in request
 * bodies, and accountIn reads it back from there. The cards carry no balance, only an action with
 * which it can be asked for, and the two balance endpoints check the secret code before they
 * answer.
 */
import type * as z from 'zod/mini';
import type { OrgCardCover } from '@/organisms/shared/card-list-record';
import type { OrgConfirmPaymentEntity } from '@/payments/confirm-record';
import { money } from '../../kit/formats';
import { type Call, endpoint, type Said, type SignedIn, screen } from '../../kit/kit';
import { accountOf, PROJECT, SAVINGS } from '../../operator/books';
import { behindCode, icon, openTo, page } from '../../samples/sample';
import { checkSecretCode } from '../secret-code/secret-code';

/**
 * The keys are the account ids. They decide which walletId accountIn accepts and which rows
 * OTHER_ACCOUNTS lists, so an account without a name here can't be shown.
 */
export const NAMES: Record<string, Said> = {
  main: { fr: 'Compte principal', en: 'Main account', ar: 'الحساب الرئيسي' },
  [SAVINGS]: { fr: 'Épargne', en: 'Savings', ar: 'الادخار' },
  [PROJECT]: { fr: 'Projet maison', en: 'Home project', ar: 'مشروع المنزل' },
};

const SHOWN: Said = { fr: 'affiché', en: 'shown', ar: 'المعروض' };

/** The account that the wallet shows; the main one unless the customer has chosen another. */
const accountIn = ({ body }: Pick<Call, 'body'>) =>
  Object.keys(NAMES).find((id) => id === body.walletId) ?? 'main';

/**
 * The request body and destination that go with reading one account's balance. Callers add the
 * path, so the wallet's card and the rows of the list ask in the same way.
 */
const reading = (walletId: string) => ({
  body: { walletId },
  destinationModel: behindCode(openTo('WALLET')),
});

const balanceOf = (call: SignedIn) => ({
  value: money(accountOf(call).balance),
  currency: 'FCFA',
});

endpoint('/wallet/account-balance', (call) => {
  // This has to come before the balance is read. Its result isn't used, so it can stop the request
  // only by throwing.
  checkSecretCode(call);
  return balanceOf(call);
});

endpoint('/organisms/account-balance', (call) => {
  checkSecretCode(call);
  // The same balance as above, wrapped as an organism, because the wallet's card and the list rows
  // ask through different paths.
  return { organisms: { org1: { walletBalance: balanceOf(call) } } };
});

/** What the wallet's card says of the account that it shows, and the way to the others. */
export function shownAccount(call: Call): object {
  // Yields a key of NAMES even when the body holds an unknown id, which is what makes the cast
  // below hold.
  const walletId = accountIn(call);
  return {
    title: call.say(NAMES[walletId] as Said),
    showSubAccount: 'true',
    destination: page('/otherWalletAccountsPagePath', 'OTHER_ACCOUNTS', { body: { walletId } }),
    action: { path: '/organisms/account-balance', ...reading(walletId) },
  };
}

screen('OTHER_ACCOUNTS', {
  blocks: {
    accounts: {
      organismName: 'org_list_card_wallet_sub_account',
      sectionTitle: { fr: 'Mes comptes', en: 'My accounts', ar: 'حساباتي' },
      // Exactly one row is marked as shown, since accountIn returns a single key. Without a
      // walletId in the body that is 'main', which gets the tick while the other two get the
      // wallet icon. Choosing a row opens MY_WALLET with that row's walletId.
      data: ({ say, body }): z.input<typeof OrgCardCover> => ({
        items: Object.entries(NAMES).map(([walletId, name]) => ({
          ...(walletId === accountIn({ body })
            ? {
                subTitle: `${say(name)} (${say(SHOWN)})`,
                thumbnail: icon('atom_primaryicon_check_filled.svg'),
              }
            : { subTitle: say(name), thumbnail: icon('atom_secondaryicon_wallet.svg') }),
          action: { screenName: 'MY_WALLET', body: { screenName: 'MY_WALLET', walletId } },
          walletBalance: { action: { path: '/wallet/account-balance', ...reading(walletId) } },
        })),
      }),
    },
    button: {
      organismName: 'org_sticked_buttons',
      data: (call): z.input<typeof OrgConfirmPaymentEntity> => {
        // The sheet sends the whole destination as the request.
        const request = { screenName: 'LAST_TRANSACTIONS', walletId: accountIn(call) };
        return {
          labelButton: call.say({
            fr: 'Voir les opérations',
            en: 'See the transactions',
            ar: 'عرض العمليات',
          }),
          enableConfirm: 'true',
          goToDestination: 'true',
          destinationModel: { routeName: '/MyWalletTransactionPagePath', ...request, ...openTo('WALLET') },
        };
      },
    },
  },
});
