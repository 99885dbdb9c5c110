import { messenger } from '@/design/feedback/messenger';
import { Icon } from '@/design/pictures/icon';
import { S } from '@/l10n/texts';
import { loadCodeReader } from '@/platform/code-reader';
import styles from './scan-picture.module.css';

type Props = { onScan: (text: string) => void };

/** Reads the code in a picture that the customer has. */
export function ScanPicture({ onScan }: Props) {
  const scan = (file: Blob) =>
    messenger.cover(readFile(file), 'callsOff').then(
      (answer) => {
        if (answer?.code !== undefined) onScan(answer.code);
        else if (answer) messenger.showErrorSnackbar(S.error_no_code_in_picture);
      },
      () => messenger.showErrorSnackbar(S.noInternetException),
    );
  return (
    <label className={styles.button}>
      <Icon name="atom_primaryicon_photosgallery_outlined.svg" color="currentColor" />
      {S.label_scan_picture}
      <input
        type="file"
        accept="image/*"
        onChange={({ currentTarget: input }) => {
          const [file] = input.files ?? [];
          if (file) void scan(file);
          // The same picture can be chosen again.
          input.value = '';
        }}
      />
    </label>
  );
}

async function readFile(file: Blob): Promise<{ code?: string }> {
  const readCode = await loadCodeReader();
  const picture = await createImageBitmap(file).catch(() => undefined);
  return { code: picture && (await readCode(picture)) };
}
