import { useEffect } from 'react';
import { isBlank } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { OrganismList } from '@/engine/organism-list';
import type { ActionResponseDTO, ButtonPrimary } from '@/entities/actions';
import type { TransactionDetails } from '@/entities/transaction-details';
import { S } from '@/l10n/texts';
import { popToRoot } from '@/navigation/navigate';
import { useOwnBack } from '@/navigation/router/own-back';
import type { PageProps } from '@/navigation/routes';
import { CardConfirmTransaction } from '@/organisms/shared/cards/receipt-card';
import { keepDocument, shareDocument } from '@/organisms/shared/keep-document';
import { showChanges } from '@/payments/show-result';
import { inviteToRate, leaveSuccess, noteResult } from './operation-result';
import { ResultPage } from './result-page';
import styles from './result-page.module.css';

/** Ends every operation that went through. */
export default function PaymentSuccessPage({ data: answer }: PageProps<'/SubscriptionSuccessPage'>) {
  useEffect(() => {
    noteResult(answer);
    showChanges(answer);
    inviteToRate(answer);
  }, [answer]);
  return <SuccessView answer={answer} onPrimary={leaveSuccess} onSecondary={leaveSuccess} />;
}

type Props = { answer: ActionResponseDTO } & Record<
  'onPrimary' | 'onSecondary',
  (button?: ButtonPrimary) => void
>;

/** Back leads home: the pages of the operation are done with. */
export function SuccessView({ answer, onPrimary, onSecondary }: Props) {
  useOwnBack(popToRoot);
  const { transaction, extraActions, buttonPrimary, buttonSecondary } = answer.screenData ?? {};
  return (
    <ResultPage
      result={answer.screenData}
      actions={!isBlank(transaction?.fileText) && <ReceiptActions {...transaction} />}
      primary={{
        label: buttonPrimary?.title || S.label_back_to_home,
        onPressed: () => onPrimary(buttonPrimary),
      }}
      secondary={
        buttonSecondary && { label: buttonSecondary.title, onPressed: () => onSecondary(buttonSecondary) }
      }
    >
      {extraActions && <OrganismList organisms={{ extraActions }} />}
      {transaction?.items && (
        <div className={styles.receipt}>
          <CardConfirmTransaction {...transaction} />
        </div>
      )}
    </ResultPage>
  );
}

function ReceiptActions({ fileTitle = '', fileText = '' }: TransactionDetails) {
  const receipt = { title: fileTitle, content: fileText, description: S.label_download_receipt };
  return (
    <>
      <BasicIconButton
        icon="atom_primaryicon_download_outlined.svg"
        label={S.label_btn_download_receipt}
        onPressed={() => keepDocument(receipt)}
      />
      <BasicIconButton
        icon="atom_primaryicon_share.svg"
        label={S.label_btn_share_receipt}
        onPressed={() => shareDocument(receipt)}
      />
    </>
  );
}
