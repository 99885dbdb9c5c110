import type * as z from 'zod/mini';
import type { OrgQuickActionsEntity } from '@/organisms/controls/quick-actions/record';
import type { Block, Said } from '../../kit/kit';
import { SAVINGS } from '../../operator/books';
import { type Destination, icon, page } from '../../samples/sample';
import { dataTransferPage } from './data-transfer';
import { toOwnWallet } from './own-wallets';
import { SEVERAL } from './transfers';

const toSeveral = page('/MoneyTransferWalletPagePath', 'TRANSFER_MONEY_WALLET', {
  entityType: 'TRANSFER_MULTIPLE',
  body: { type: 'BM', actionType: SEVERAL },
});

/** The transfers beside the one to a single person. */
export const moreTransfers: Block = {
  organismName: 'org_quickactions_small',
  sectionTitle: { fr: 'Autres transferts', en: 'More transfers', ar: 'تحويلات أخرى' },
  data: (call): z.input<typeof OrgQuickActionsEntity> => {
    const tile = (label: Said, picture: string, destinationModel: Destination) => ({
      label: call.say(label),
      thumbnail: icon(picture),
      destinationModel,
    });
    return {
      quickActions: [
        tile(
          { fr: 'Envoi groupé', en: 'Send to several', ar: 'إرسال جماعي' },
          'atom_specialicon_transfer.svg',
          toSeveral,
        ),
        tile(
          { fr: 'Vers mon épargne', en: 'To my savings', ar: 'إلى ادخاري' },
          'atom_specialicon_savings.svg',
          toOwnWallet(call, SAVINGS),
        ),
        tile(
          { fr: 'Depuis mon épargne', en: 'From my savings', ar: 'من ادخاري' },
          'atom_specialicon_fromsavings.svg',
          toOwnWallet(call, 'main'),
        ),
        tile(
          { fr: 'Partager internet', en: 'Share data', ar: 'مشاركة الإنترنت' },
          'atom_specialicon_data.svg',
          dataTransferPage,
        ),
      ],
    };
  },
};
