import { useCallback } from 'react';
import { getDataPage } from '@/api/pages';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { SafeHtml } from '@/design/text/safe-html';
import { useLoaded } from '@/engine/use-loaded';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import styles from './terms-page.module.css';

/** The terms that the destination's body asks the server for. */
export default function TermsAndConditionsPage({ data }: PageProps<'/termsAndConditionsPagePath'>) {
  const { value, failure, retry } = useLoaded(useCallback(() => getDataPage(data?.body ?? {}), [data]));
  const { text } = Object(value?.organisms?.org1) as { text?: unknown };
  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton title={S.label_terms_and_conditions} />}>
      {value && (
        <div className={styles.terms}>
          <SafeHtml html={typeof text === 'string' ? text : ''} />
        </div>
      )}
      {failure && <FailedPage failure={failure} buttonAction={retry} />}
      {!value && !failure && <DefaultLoading />}
    </CommonScaffold>
  );
}
