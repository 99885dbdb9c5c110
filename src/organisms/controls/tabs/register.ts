import { registerOrganism } from '@/engine/organisms';
import { OrgTabChipBarLoader } from './skeleton';

registerOrganism('org_tab_chip_bar', {
  view: async () => (await import('./view')).OrgTabChipBar,
  skeleton: OrgTabChipBarLoader,
  section: 'fill',
});
