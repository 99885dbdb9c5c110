import { BasicButton } from '@/design/buttons/button';
import { BasicText } from '@/design/text/text';
import { formatPrice } from '@/l10n/amounts';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { Explanation, SecondButton } from './step';
import styles from './step.module.css';

/** Tells that the wallet stays limited while optional fields are empty. */
export default function CompleteTheFormPage({ data, onResult, close }: PageProps<'/CompleteTheFormPage'>) {
  const { limit, unit = '' } = data ?? {};
  const amount = limit === undefined ? '' : formatPrice(limit);
  const choose = (choice: 'complete' | 'ignore') => () => {
    close();
    onResult(choice);
  };
  return (
    <div className={styles.sheet}>
      <BasicText as="h1" textType="titleCustom1" text={S.label_complete_form_title} />
      <Explanation text={S.label_complete_form_sub_title(amount, unit)} />
      <BasicButton label={S.label_complete_form} onPressed={choose('complete')} />
      <SecondButton label={S.label_ignorer_continuer} onPressed={choose('ignore')} />
    </div>
  );
}
