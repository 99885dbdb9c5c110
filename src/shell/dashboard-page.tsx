import { NavigationBarCustom } from '@/design/bottom-navigation';
import { Icon } from '@/design/icon';
import { CommonScaffold, MainAppBar } from '@/design/page-frame';
import { S } from '@/l10n/texts';
import { DASHBOARD_TABS } from '@/navigation/dashboard-tabs';
import { TabPages } from '@/navigation/tab-pages';

const TABS = [
  { icon: 'grid', label: () => S.label_home_navigation_bottom },
  { icon: 'brivonmoney', label: () => S.label_my_wallet_navigation_bottom },
  { icon: 'contact', label: () => S.label_my_line_navigation_bottom },
  { icon: 'shop', label: () => S.label_market_place_navigation_bottom },
];

export default function DashboardPage() {
  return (
    <TabPages pages={DASHBOARD_TABS}>
      {(page, { index, select }) => (
        <CommonScaffold
          appBar={<MainAppBar onLeadingPressed={() => select(0)} />}
          bottomNavigationBar={
            <NavigationBarCustom
              selectedIndex={index}
              onDestinationSelected={select}
              destinations={TABS.map(({ icon, label }) => ({
                label: label(),
                icon: (
                  <Icon name={`atom_primaryicon_${icon}_outlined.svg`} color="var(--on-surface-variant)" />
                ),
                selectedIcon: (
                  <Icon
                    name={`atom_primaryicon_${icon}_${icon === 'brivonmoney' ? 'outlined' : 'filled'}.svg`}
                    color="var(--primary)"
                  />
                ),
              }))}
            />
          }
        >
          {page}
        </CommonScaffold>
      )}
    </TabPages>
  );
}
