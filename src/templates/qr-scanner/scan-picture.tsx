import { messenger } from '@/design/feedback/messenger';
import { Icon } from '@/design/pictures/icon';
import { S } from '@/l10n/texts';
import { aimedAt, loadCodeReader } from '@/platform/code-reader';
import styles from './scan-picture.module.css';

type Props = { onScan: (text: string) => void; format?: 'qr_code' };

/** Reads the code in a picture that the customer has. */
export function ScanPicture({ onScan, format }: Props) {
  const scan = (file: Blob) =>
    messenger.cover(readFile(file, format), 'callsOff').then(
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

async function readFile(file: Blob, format: Props['format']): Promise<{ code?: string }> {
  const readCodes = await loadCodeReader();
  const picture = await createImageBitmap(file).catch(() => undefined);
  if (!picture) return {};
  const { width, height } = picture;
  return { code: aimedAt(await readCodes(picture), { x: 0, y: 0, width, height }, format) };
}
