import { useEffect, useState } from 'react';
import { removeCodeCopy } from '@/api/biometric-unlock';
import { Switch } from '@/design/inputs/switch';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { isBiometricsAvailable } from '@/platform/biometrics';
import { hasCopy } from '@/templates/pin-pad/biometric-copy';
import styles from './message-page.module.css';

/** Turns the confirmation by finger or face on and off. */
export default function AuthBiometricsPage() {
  const [isOn, setIsOn] = useState(hasCopy);
  const [isAvailable, setIsAvailable] = useState(true);
  useEffect(() => {
    void isBiometricsAvailable().then(setIsAvailable);
  }, []);

  const change = (on: boolean) => {
    if (on) navigate('/ActivateBiometricsPath', undefined, () => setIsOn(true));
    else void removeCodeCopy().then(() => setIsOn(false));
  };

  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton title={S.label_touch_id_item_my_brivon_money} />}>
      <div className={styles.page}>
        <Icon name="atom_illustration_touchid.svg" size={200} />
        <BasicText as="p" textType="bodyMedium" text={S.description_fingerprint} className={styles.lines} />
        <div className={styles.choice}>
          <label htmlFor="biometrics">{S.label_activate_touch_id}</label>
          <Switch id="biometrics" value={isOn} onChanged={isOn || isAvailable ? change : undefined} />
        </div>
        {!isAvailable && (
          <BasicText as="p" textType="bodyMedium" text={S.label_no_biometrics} color="var(--error)" />
        )}
      </div>
    </CommonScaffold>
  );
}
