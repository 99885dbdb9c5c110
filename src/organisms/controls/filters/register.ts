import { registerOrganism } from '@/engine/organisms';
import { OrgFilterCategoryLoader as skeleton } from './skeleton';

registerOrganism('org_filter_category', {
  view: async () => (await import('./one-choice')).OrgFilterCategory,
  skeleton,
});
registerOrganism('org_filter_category_multiple', {
  view: async () => (await import('./choice-in-groups')).OrgFilterCategoryMultiple,
  skeleton,
});
registerOrganism('org_filter_category_multiple_choice', {
  view: async () => (await import('./any-choices')).OrgFilterCategoryMultipleChoice,
  skeleton,
});
