import type { ReactNode } from 'react';
import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicRichText, BasicText } from '@/design/text/text';
import type { ScreenData } from '@/entities/actions';
import { S } from '@/l10n/texts';
import styles from './result-page.module.css';

type Button = { label?: string; onPressed: () => void };

type Props = {
  result?: Pick<ScreenData, 'title' | 'subtitle' | 'description' | 'thumbnail' | 'price'>;
  isFailure?: boolean;
  /** For a low sheet. */
  isCompact?: boolean;
  /** Stand in the bar. */
  actions?: ReactNode;
  /** Stands below the result. */
  children?: ReactNode;
  primary?: Button;
  secondary?: Button;
};

/** How an operation has ended, and where to go from there. */
export function ResultPage({ result = {}, isFailure, isCompact, ...page }: Props) {
  const { title, subtitle, description, thumbnail, price } = result;
  const { actions, children, primary, secondary } = page;
  const saysNothing = [title, subtitle, description].every((text) => isBlank(text));
  const outcome = isFailure ? S.title_operation_not_done : S.title_operation_done;
  const own = thumbnail?.type === 'LOCAL' ? thumbnail.value : undefined;
  return (
    <CommonScaffold
      appBar={
        <CommonAppBar
          leadingButton
          title={isFailure ? undefined : S.label_confirmation}
          titleAs="p"
          actions={actions}
        />
      }
      bottomNavigationBar={
        <PageButtons>
          {primary && <BasicButton label={primary.label ?? ''} onPressed={primary.onPressed} />}
          {secondary && (
            <BasicButton
              buttonType="outlined"
              buttonColor="secondary"
              label={secondary.label ?? ''}
              onPressed={secondary.onPressed}
            />
          )}
        </PageButtons>
      }
    >
      <div
        className={`${styles.result} ${isCompact ? styles.compact : ''}`}
        role={isFailure ? 'alert' : 'status'}
      >
        <div className={isFailure ? undefined : styles.celebration}>
          <Icon
            name={own ?? (isFailure ? 'illustration_error.svg' : 'illustration_success.svg')}
            size={isCompact ? { width: 108, height: 90 } : { width: 216, height: 180 }}
            className={styles.picture}
          />
        </div>
        <BasicText
          as="h1"
          textType="titleCustom1"
          text={saysNothing ? outcome : title}
          color={isFailure ? 'var(--error)' : 'var(--success)'}
        />
        {price?.value && (
          <BasicRichText
            textType="headlineLarge"
            text={price.value}
            secondTextType="titleMedium"
            secondText={price.currency}
            className={styles.amount}
          />
        )}
        <BasicText as="p" textType="titleSmall" text={subtitle} />
        <BasicText as="p" textType="bodyMedium" text={description} color="var(--on-surface-variant)" />
      </div>
      {children}
    </CommonScaffold>
  );
}
