import { appBloc } from '@/app-state/app-bloc';
import { useCubit } from '@/core/use-cubit';
import { ChoiceList } from '@/design/inputs/choice-list';
import { S } from '@/l10n/texts';
import { AccountFrame } from './account-frame';

export default function ThemePage() {
  const theme = useCubit(appBloc, (state) => state.theme);
  return (
    <AccountFrame title={S.title_app_theme}>
      <ChoiceList
        label={S.title_app_theme}
        choices={[
          { value: 1, title: S.title_light_mode, icon: 'atom_primaryicon_sun_outlined.svg' },
          { value: -1, title: S.title_dark_mode, icon: 'atom_primaryicon_moon_outlined.svg' },
          { value: 0, title: S.title_system_mode, icon: 'atom_secondaryicon_system_theme_outlined.svg' },
        ]}
        chosen={Math.abs(theme) === 1 ? theme : 0}
        onChoose={(value) => appBloc.setTheme(value)}
      />
    </AccountFrame>
  );
}
