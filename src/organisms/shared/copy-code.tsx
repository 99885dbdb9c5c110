import { isBlank, plainText } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';

async function copy(code: string): Promise<void> {
  try {
    await navigator.clipboard.writeText(code);
  } catch {
    return messenger.showErrorSnackbar();
  }
  messenger.showSnackbar({
    message: S.label_copied_to_clipboard,
    duration: 1000,
    backgroundColor: '#1c1b1f',
  });
}

/** Puts a coupon's code, as it is shown, where the customer can paste it from. */
export function CopyCodeButton({ code }: { code: string | undefined }) {
  const shown = plainText(code).trim();
  if (isBlank(shown)) return null;
  return (
    <BasicIconButton
      icon="atom_primaryicon_copy_outlined.svg"
      label={`${S.label_copy} ${shown}`}
      onPressed={() => copy(shown)}
    />
  );
}
