import { registerOrganism } from '@/engine/organisms';
import { RowsSkeleton } from '@/organisms/shared/rows-skeleton';

registerOrganism('org_list_card_wallet_sub_account', {
  view: async () => (await import('./view')).OrgListCardWalletSubAccount,
  skeleton: RowsSkeleton,
});
