import { track } from '@/core/analytics';
import { BasicButton } from '@/design/buttons/button';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import styles from './message-page.module.css';

const properties = { organism_type: 'org_sticked_buttons' };

/** Invites to confirm payments by finger or face. Its opener hears of a refusal, to go on with what it was doing. */
export default function BiometricsAuthBottomSheetContent({
  onResult,
  close,
}: PageProps<'/BiometricsAuthBottomSheetPath'>) {
  const accept = () => {
    close();
    navigate('/AuthBiometricsPagePagePath');
    track('Allow Touch Face ID Button Clicked', properties);
  };
  const refuse = () => {
    close();
    onResult();
    track("Don't Allow Button Clicked", properties);
  };
  return (
    <div className={styles.page}>
      <Icon name="illustration_touch_face_id_permission.svg" size={{ width: 240, height: 200 }} />
      <BasicText as="h1" textType="titleCustom1" text={S.label_biometric_auth} maxLines={4} />
      <BasicText
        as="p"
        textType="bodySmall"
        text={S.label_description_biometric_auth}
        color="var(--on-surface-variant)"
        maxLines={4}
      />
      <BasicButton label={S.label_biometric_accept} onPressed={accept} className={styles.button} />
      <BasicButton
        buttonType="text"
        label={S.label_dont_allow}
        onPressed={refuse}
        className={styles.second}
      />
    </div>
  );
}
