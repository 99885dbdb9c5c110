// Parts of the design that pages also name as blocks of their own.

import { StickyButtonsLoader } from '@/design/buttons/sticky-buttons';
import { MolCardDescriptionPartialButtonLoader } from '@/design/cards/card-description-partial-button';
import { MolSectionTitleTagLoader } from '@/design/text/section-title-tag';
import { registerOrganism } from '@/engine/organisms';

registerOrganism('mol_section_title_tag', {
  view: async () => (await import('./views')).SectionTitleTag,
  skeleton: MolSectionTitleTagLoader,
});
registerOrganism('mol_card_description_partial_button', {
  view: async () => (await import('./views')).CardDescriptionPartialButton,
  skeleton: MolCardDescriptionPartialButtonLoader,
});
registerOrganism('mol_sticked_buttons', {
  view: async () => (await import('./views')).StickedButtons,
  skeleton: StickyButtonsLoader,
});
