import type { ReactNode } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { ErrorsComeTogether } from '@/design/inputs/input-box';
import { CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import styles from './step.module.css';

type Props = {
  title?: string;
  subtitle?: string;
  /** Stays under what scrolls. */
  footer?: ReactNode;
  appBar?: ReactNode;
  children?: ReactNode;
};

/** The frame of every page of the sign-up. */
export const Step = ({ title, subtitle, footer, appBar, children }: Props) => (
  <CommonScaffold
    hideKeyboardOnTap
    appBar={appBar}
    bottomNavigationBar={footer && <PageButtons>{footer}</PageButtons>}
  >
    <ErrorsComeTogether value={true}>
      <div className={styles.step} data-step>
        {title && (
          <div className={styles.header}>
            <BasicText as="h2" textType="titleCustom1" text={title} />
            {subtitle && <Explanation text={subtitle} />}
          </div>
        )}
        {children}
      </div>
    </ErrorsComeTogether>
  </CommonScaffold>
);

export const Explanation = ({ text }: { text: string }) => (
  <BasicText as="p" textType="bodyMedium" text={text} color="var(--on-surface-variant)" />
);

type NoticeProps = {
  illustration: string;
  title: string;
  color?: string;
  as?: 'h1' | 'h2';
  children?: ReactNode;
};

/** Where things stand, under a picture. */
export const Notice = ({ illustration, title, color, as = 'h2', children }: NoticeProps) => (
  <div className={styles.notice}>
    <Icon name={illustration} size={180} />
    <BasicText as={as} textType="titleCustom1" text={title} color={color} />
    {children}
  </div>
);

export const SecondButton = (button: { label: string; spokenLabel?: string; onPressed: () => void }) => (
  <BasicButton buttonType="outlined" buttonColor="secondary" {...button} />
);

/** A line whose last words can be tapped. */
export const LineWithLink = ({ text, link, onTap }: { text: ReactNode; link: string; onTap: () => void }) => (
  <p className={styles.line}>
    {text}{' '}
    <button type="button" className={styles.link} onClick={onTap}>
      {link}
    </button>
  </p>
);
