import { registerOrganism } from '@/engine/organisms';
import { OrgCardContentVoiceCarouselLoader } from './skeleton';

registerOrganism('org_card_content_vocal_caroussel', {
  view: async () => (await import('./view')).OrgCardContentVocalCarousel,
  skeleton: OrgCardContentVoiceCarouselLoader,
});
