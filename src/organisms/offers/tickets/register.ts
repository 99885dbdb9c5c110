import { registerOrganism } from '@/engine/organisms';
import { OrgListTicketsListLoader } from './skeleton';

registerOrganism('org_ticket', {
  view: async () => (await import('./view')).OrgListTickets,
  skeleton: OrgListTicketsListLoader,
});
