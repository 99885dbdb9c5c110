import { RemoteException } from '@/core/failures';
import { StickyButtonsLoader } from '../buttons/sticky-buttons';
import { MolCardDescriptionPartialButtonLoader } from '../cards/card-description-partial-button';
import { EmptyDataScreen, FailedPage } from '../feedback/empty-screen';
import { DetailsServiceClassicLoading, PayMyBillsLoader, RecapPageLoading } from '../page/page-loaders';
import { MolSectionTitleTagLoader } from '../text/section-title-tag';
import { Phone } from './phone';
import type { Samples } from './samples';

const press = () => {};

export const samples: Samples = {
  'The server can’t answer': () => (
    <Phone>
      <FailedPage appBar buttonAction={press} />
    </Phone>
  ),
  'No network': () => (
    <Phone>
      <FailedPage
        failure={new RemoteException('network')}
        buttonAction={press}
        buttonSecondaryTitle="Retour à l’accueil"
        buttonSecondaryAction={press}
      />
    </Phone>
  ),
  'Nothing to show': () => (
    <Phone>
      <EmptyDataScreen
        illustration="illustation_empty_state_notification.svg"
        title="Aucune notification"
        message="Nous vous préviendrons dès qu’il y a du nouveau."
      />
    </Phone>
  ),
  'Before an offer': DetailsServiceClassicLoading,
  'Before a recap': RecapPageLoading,
  'Before the bills': PayMyBillsLoader,
  'Before molecules': () => (
    <>
      <MolSectionTitleTagLoader />
      <MolCardDescriptionPartialButtonLoader />
      <StickyButtonsLoader />
    </>
  ),
};
