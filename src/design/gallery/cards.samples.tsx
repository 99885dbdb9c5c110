import { useState } from 'react';
import { RecentContact } from '../buttons/recent-contact';
import { StickyButtons } from '../buttons/sticky-buttons';
import { MolCardDescriptionPartialButton } from '../cards/card-description-partial-button';
import { ContactCard } from '../cards/contact-card';
import { ContentBanner } from '../cards/content-banner';
import { DetailCardBody } from '../cards/detail-card-body';
import { InformationCard } from '../cards/information-card';
import { InsightsCardHeader } from '../cards/insights-card-header';
import { QuickActionCard } from '../cards/quick-action-card';
import { VocalCard } from '../cards/vocal-card';
import { BlockHeader, SectionHeader } from '../layout/section-header';
import { ContentMedia } from '../pictures/content-media';
import { PersonPicture } from '../pictures/person-picture';
import { Story } from '../pictures/story';
import { MolSectionTitleTag } from '../text/section-title-tag';
import { photo } from './photo';
import type { Samples } from './samples';

const press = () => {};
const item = { enable: true, generateSpecificToken: false, isExpired: false };
const banners = ['Pass Internet 10 Go', 'Payez sans espèces', 'Le festival en direct'].map(
  (label, index) => ({
    ...item,
    label,
    thumbnail: { type: 'IMAGE' as const, value: photo(index * 110 + 20) },
  }),
);

function Announcement() {
  const [isPlaying, setPlaying] = useState(false);
  const [position, setPosition] = useState(42);
  return (
    <VocalCard
      title="Bienvenue"
      subtitle="Écoutez comment payer chez un marchand"
      imageUrl={photo(25)}
      isPlaying={isPlaying}
      position={position}
      duration={120}
      onSeek={setPosition}
      onPlay={() => setPlaying(!isPlaying)}
      onClose={press}
    />
  );
}

export const samples: Samples = {
  'Headers of sections': () => (
    <div className="gallery-stack">
      <BlockHeader title="Mes services" subtitle="Vos favoris" seeAllLabel="Tout voir" onTap={press} />
      <BlockHeader
        title="Un titre de section bien plus long que les autres"
        sectionTitleType="iconButton"
        onTap={press}
        tags={[{ label: 'Nouveau' }, { label: 'Gratuit' }]}
      />
      <SectionHeader title="Contacts récents" actionLabel="Modifier" onAction={press} />
      <MolSectionTitleTag item={{ title: 'Ma ligne', label: 'Prépayé' }} onDestination={press} />
    </div>
  ),
  'Services on tiles': () => (
    <div className="gallery-row">
      <QuickActionCard title="Transfert" icon="atom_secondaryicon_transfer.svg" onTap={press} />
      <QuickActionCard
        title="Recharge de crédit"
        shape="circle"
        icon="atom_secondaryicon_topup_white.svg"
        onTap={press}
      />
      <QuickActionCard title="Musique" isFullImage isEditable imageUrl={photo(150)} onRemove={press} />
    </div>
  ),
  'People and stories': () => (
    <div className="gallery-row">
      <RecentContact phoneNumber="0708091011" contactName="Awa Koné" onTap={press} />
      <RecentContact phoneNumber="0708091011" onTap={press} />
      <PersonPicture letters="BK" label="Binta" />
      <Story title="Nouveautés" imageUrl={photo(330)} onTap={press} />
    </div>
  ),
  'Chosen people': () => (
    <div className="gallery-stack">
      <ContactCard name="Awa Koné" number="0708091011" letters="AK" onRemove={press} />
      <ContactCard name="Binta" number="0504030201" letters="B" tag="error" onRemove={press} />
    </div>
  ),
  'A picture that opens a film': () => (
    <ContentMedia
      title="Le match de la semaine"
      subtitle="En direct à 20 h"
      tag="Sport"
      tagIcon="atom_primaryicon_play_filled.svg"
      imageUrl={photo(210)}
      height="220px"
      icon="atom_primaryicon_play_filled.svg"
      label="Lecture"
      onTap={press}
      dotsLastIndex={2}
      dotsPosition={1}
    />
  ),
  'Banners that move on': () => <ContentBanner items={banners} onDestination={press} />,
  'A spoken announcement': Announcement,
  'A card that leads on': () => (
    <MolCardDescriptionPartialButton
      item={{
        ...item,
        title: 'Consulter mes contrats',
        thumbnail: { type: 'LOCAL', value: 'atom_specialicon_userbadge.svg' },
        destinationModel: {} as never,
      }}
      onDestination={press}
    />
  ),
  'An amount and its details': () => (
    <div style={{ border: '1px solid var(--divider)', borderRadius: 'var(--card-radius)' }}>
      <InsightsCardHeader title="Montant" amount="12 500" currency="FCFA" showDivider />
      <DetailCardBody
        title="Détails"
        description="Ce montant comprend les frais de service."
        items={[
          { title: 'Frais', subTitle1: 'Transfert national', subTitle2: '250 FCFA' },
          { title: 'Bénéficiaire', subTitle1: 'Awa Koné' },
        ]}
      />
    </div>
  ),
  'Something to know': () => <InformationCard showIcon text="Ce service est gratuit jusqu’au 31 mars." />,
  'The call to action': () => (
    <StickyButtons item={{ ...item, label: 'Souscrire', price: {} }} onDestination={press} />
  ),
};
