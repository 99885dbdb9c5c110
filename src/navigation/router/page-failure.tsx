import { use } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { CommonAppBar, CommonScaffold, InsideScaffold } from '@/design/page/page-frame';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import styles from './page-failure.module.css';

/** Stands where a page can't be shown: its code couldn't be had, or it broke. */
export function PageFailure({ onTryAgain }: { onTryAgain: () => void }) {
  const offline = !navigator.onLine;
  // A flow's pages and the dashboard's stand under a bar already.
  const hasBar = use(InsideScaffold);
  return (
    <CommonScaffold appBar={!hasBar && <CommonAppBar leadingButton />}>
      <div role="alert" className={styles.failure}>
        <BasicText
          as="h1"
          textType="titleLarge"
          text={offline ? S.title_error_connexion : S.title_error_general}
        />
        <BasicText
          as="p"
          textType="bodyLarge"
          text={offline ? S.error_connexion : S.error_general}
          color="var(--on-surface-variant)"
        />
        <BasicButton
          buttonType="filled"
          buttonColor="primary"
          label={S.label_btn_try_again}
          onPressed={onTryAgain}
        />
      </div>
    </CommonScaffold>
  );
}
