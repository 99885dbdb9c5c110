import { useState } from 'react';
import { BasicButton } from '../buttons/button';
import { BasicIconButton } from '../buttons/icon-button';
import { BottomNavigation } from '../page/bottom-navigation';
import { FrameProvider } from '../page/frame-context';
import { MainAppBar } from '../page/main-app-bar';
import { CommonAppBar, CommonAppBarSliver, CommonScaffold } from '../page/page-frame';
import { Icon } from '../pictures/icon';
import { BasicText } from '../text/text';
import { Phone } from './phone';
import type { Samples } from './samples';

const lines = Array.from({ length: 14 }, (_, index) => `Ligne ${index + 1} de la page`);
const Lines = () =>
  lines.map((line) => (
    <div key={line} style={{ padding: 'calc(12 * var(--h)) var(--horizontal-padding)' }}>
      <BasicText textType="bodyMedium" text={line} />
    </div>
  ));

const tabs = [
  ['Accueil', 'atom_primaryicon_grid_outlined.svg', 'atom_primaryicon_grid_filled.svg'],
  ['Portefeuille', 'atom_primaryicon_brivonmoney_outlined.svg', 'atom_primaryicon_brivonmoney_outlined.svg'],
  ['Ma ligne', 'atom_primaryicon_contact_outlined.svg', 'atom_primaryicon_contact_filled.svg'],
  ['Marketplace', 'atom_primaryicon_shop_outlined.svg', 'atom_primaryicon_shop_filled.svg'],
] as const;

function Dashboard() {
  const [tab, setTab] = useState(0);
  return (
    <FrameProvider notificationCount={tab * 6} userAvatar="atom_avatar_female_1.svg">
      <Phone>
        <CommonScaffold
          appBar={<MainAppBar onLeadingPressed={() => setTab(0)} />}
          bottomNavigationBar={
            <BottomNavigation
              selectedIndex={tab}
              onDestinationSelected={setTab}
              destinations={tabs.map(([label, icon, selectedIcon]) => ({
                label,
                icon: <Icon name={icon} />,
                selectedIcon: <Icon name={selectedIcon} />,
              }))}
            />
          }
        >
          <Lines />
        </CommonScaffold>
      </Phone>
    </FrameProvider>
  );
}

function Working() {
  const [isLoading, setLoading] = useState(true);
  return (
    <Phone height={280}>
      <CommonScaffold
        isLoading={isLoading}
        appBar={
          <CommonAppBar
            title="Paiement"
            actions={
              <BasicIconButton
                icon="atom_primaryicon_close_outlined-1.svg"
                label="Arrêter"
                onPressed={() => setLoading(!isLoading)}
              />
            }
          />
        }
      >
        <Lines />
      </CommonScaffold>
    </Phone>
  );
}

export const samples: Samples = {
  'The dashboard': Dashboard,
  'A page with its way back and its button': () => (
    <FrameProvider canPop>
      <Phone>
        <CommonScaffold
          hideKeyboardOnTap
          appBar={<CommonAppBar leadingButton title="Détails de la transaction" />}
          bottomNavigationBar={
            <div style={{ display: 'grid', padding: 'var(--vertical-padding) var(--horizontal-padding)' }}>
              <BasicButton label="Continuer" onPressed={() => {}} />
            </div>
          }
        >
          <Lines />
        </CommonScaffold>
      </Phone>
    </FrameProvider>
  ),
  'A title that stays while the page scrolls': () => (
    <Phone height={240}>
      <CommonScaffold>
        <CommonAppBarSliver title="Mes factures" />
        <Lines />
      </CommonScaffold>
    </Phone>
  ),
  'A page at work': Working,
};
