import { useEffect, useState } from 'react';
import { removeCodeCopy } from '@/api/biometric-unlock';
import { Switch } from '@/design/inputs/switch';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { hasPasskeyKeys, isBiometricsAvailable } from '@/platform/biometrics';
import { hasCopy } from '@/templates/pin-pad/biometric-copy';
import styles from './message-page.module.css';

/** Why this phone can't, where that is known. */
async function findObstacle(): Promise<string | undefined> {
  if (!(await isBiometricsAvailable())) return S.label_no_biometrics;
  return (await hasPasskeyKeys()) === false ? S.error_biometrics_without_key : undefined;
}

/** Turns the confirmation by finger or face on and off. */
export default function AuthBiometricsPage() {
  const [isOn, setIsOn] = useState(hasCopy);
  const [obstacle, setObstacle] = useState<string>();
  useEffect(() => {
    void findObstacle().then(setObstacle);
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
          <Switch id="biometrics" value={isOn} onChanged={isOn || !obstacle ? change : undefined} />
        </div>
        {obstacle && <BasicText as="p" textType="bodyMedium" text={obstacle} color="var(--error)" />}
      </div>
    </CommonScaffold>
  );
}
