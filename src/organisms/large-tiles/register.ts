import { registerOrganism } from '@/engine/organisms';
import { coverGridLoader } from '../cover-grid/skeleton';

registerOrganism('org_card_content_generic', {
  view: async () => (await import('./view')).OrgContentCardGeneric,
  skeleton: coverGridLoader({ height: 'calc(150 * var(--h))' }),
});
