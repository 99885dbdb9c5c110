import { type ReactNode, useEffect } from 'react';
import { useCubit } from '@/core/use-cubit';
import { FailedPage } from '@/design/feedback/empty-screen';
import { Skeleton, TitleSkeleton } from '@/design/feedback/skeleton';
import { CommonScaffold } from '@/design/page/page-frame';
import { Spoken } from '@/design/text/spoken';
import { S } from '@/l10n/texts';
import { goBack } from '@/navigation/navigate';
import styles from './amount-page.module.css';
import type { AmountStep } from './amount-step';

type Props<Page> = {
  step: AmountStep<Page>;
  children: (page: Page) => ReactNode;
  /** At the foot of the page, above the keyboard. */
  buttons: (page: Page, isValid: boolean) => ReactNode;
  /** In place of the usual ones. */
  placeholder?: ReactNode;
  /** Names the way back from a failure: the only one where the server has refused what the customer entered before. */
  backTitle?: string;
  /** That way, where it isn't the page before. */
  onBack?: () => void;
};

/** The frame of every page that asks for an amount, from its placeholders to its failures. */
export function AmountPage<Page>({
  step,
  children,
  buttons,
  placeholder,
  backTitle = S.label_btn_back,
  onBack = goBack,
}: Props<Page>) {
  const { page, failure } = useCubit(step, (state) => state);
  useEffect(() => {
    void step.load();
  }, [step]);

  if (failure) {
    return (
      <FailedPage
        failure={failure}
        buttonAction={step.load}
        buttonSecondaryTitle={backTitle}
        buttonSecondaryAction={onBack}
      />
    );
  }
  if (page === undefined) {
    if (placeholder) return placeholder;
    return (
      <div className={styles.content} aria-busy>
        <TitleSkeleton />
        <Skeleton height="calc(60 * var(--h))" />
        <Skeleton height="calc(100 * var(--h))" />
      </div>
    );
  }
  return (
    <CommonScaffold
      hideKeyboardOnTap
      bottomNavigationBar={<div className={styles.buttons}>{buttons(page, step.isValid)}</div>}
    >
      <h2>
        <Spoken>{S.label_which_amount}</Spoken>
      </h2>
      <div className={styles.content}>{children(page)}</div>
    </CommonScaffold>
  );
}
