import { type ReactNode, useEffect, useRef } from 'react';
import { BottomNavigation } from '@/design/page/bottom-navigation';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { S } from '@/l10n/texts';
import { refreshPage } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';

/** In the order of `DASHBOARD_TABS`. `refresh` is what the tab's page hears when it is shown again. */
const TABS = [
  {
    title: () => S.label_home_navigation_bottom,
    icon: 'atom_primaryicon_grid_outlined.svg',
    activeIcon: 'atom_primaryicon_grid_filled.svg',
  },
  {
    title: () => S.label_my_wallet_navigation_bottom,
    icon: 'atom_primaryicon_brivonmoney_outlined.svg',
    activeIcon: 'atom_primaryicon_brivonmoney_filled.svg',
    refresh: Signal.verifyWallet,
  },
  {
    title: () => S.label_my_line_navigation_bottom,
    icon: 'atom_primaryicon_contact_outlined.svg',
    activeIcon: 'atom_primaryicon_contact_filled.svg',
    refresh: Signal.lineChanged,
  },
  {
    title: () => S.label_market_place_navigation_bottom,
    icon: 'atom_primaryicon_shop_outlined.svg',
    activeIcon: 'atom_primaryicon_shop_filled.svg',
    refresh: Signal.marketplaceShown,
  },
];

type Props = { index: number; select: (index: number) => void; children: ReactNode };

/** The bars around the page of the tab that is shown. */
export function DashboardTabs({ index, select, children }: Props) {
  const visited = useRef(new Set<number>());
  useEffect(() => {
    const refresh = TABS[index]?.refresh;
    if (refresh && visited.current.has(index)) refreshPage(refresh);
    visited.current.add(index);
  }, [index]);
  return (
    <CommonScaffold
      appBar={<MainAppBar onLeadingPressed={() => select(0)} />}
      bottomNavigationBar={
        <BottomNavigation
          destinations={TABS.map(({ title, icon, activeIcon }) => ({
            label: title(),
            icon: <Icon name={icon} color="var(--on-surface-variant)" />,
            selectedIcon: <Icon name={activeIcon} color="var(--primary)" />,
          }))}
          selectedIndex={index}
          onDestinationSelected={select}
          backgroundColor="var(--primary-container)"
        />
      }
    >
      {children}
    </CommonScaffold>
  );
}
