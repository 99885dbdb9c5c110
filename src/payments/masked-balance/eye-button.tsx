import { BasicIconButton } from '@/design/buttons/icon-button';
import { S } from '@/l10n/texts';

export const eyeIcon = (isOpen: boolean) =>
  isOpen ? 'atom_primaryicon_hide_filled.svg' : 'atom_primaryicon_view_filled.svg';

/** What a tap does, for whatever reacts to it. */
export const eyeLabel = (isOpen: boolean) => (isOpen ? S.label_hide_balance : S.label_show_balance);

type Props = { isOpen: boolean; color: string; onPressed: () => void };

/** Hides a balance, or shows it. */
export const EyeButton = ({ isOpen, ...button }: Props) => (
  <BasicIconButton icon={eyeIcon(isOpen)} label={eyeLabel(isOpen)} {...button} />
);
