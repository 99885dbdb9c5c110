import type { ReactNode } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { CommonScaffold } from '@/design/page/page-frame';
import { S } from '@/l10n/texts';
import styles from '../step.module.css';

/** A form before the amount. Without `onNext` its button waits. */
export const ChoiceStep = ({ children, onNext }: { children: ReactNode; onNext?: () => void }) => (
  <CommonScaffold
    bottomNavigationBar={
      <div className={styles.buttons}>
        <BasicButton label={S.label_btn_next} onPressed={onNext} />
      </div>
    }
  >
    <div className={styles.form}>{children}</div>
  </CommonScaffold>
);

export const asItems = (texts: string[]) => texts.map((value) => ({ value, label: value }));
