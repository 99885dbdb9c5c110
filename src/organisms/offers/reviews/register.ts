import { registerOrganism } from '@/engine/organisms';

registerOrganism('ORG_RATING_REVIEW', {
  view: async () => (await import('./view')).OrgRatingReview,
});
