import { useState } from 'react';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { BasicText } from '@/design/text/text';
import { useSubmission } from '@/engine/submission';
import { S } from '@/l10n/texts';
import { useOwnBack } from '@/navigation/router/own-back';
import type { PageProps } from '@/navigation/routes';
import { QrCodePage } from '@/templates/qr-scanner/qr-code-page';
import { ScanOrType } from '@/templates/qr-scanner/scan-or-type';
import { type StatusTicket, verifyTickets } from './ticket-check';

const VERDICTS: Record<StatusTicket, () => void> = {
  checked: () => messenger.showSuccessSnackbar(S.label_status_ticket_checked),
  wrong: () => messenger.showErrorSnackbar(S.label_status_ticket_wrong_code),
  already: () =>
    messenger.showSnackbar({
      backgroundColor: 'var(--on-background)',
      content: (
        <BasicText
          textType="labelLarge"
          text={S.label_status_ticket_already_scanned}
          color="var(--background)"
        />
      ),
    }),
};

/** At the door: each ticket is scanned or typed, and the server says whether it lets its holder in. */
export default function VerifyTicketsPage({ data: idEvent, close }: PageProps<'/VerifyTicketsPagePath'>) {
  const [codeTicket, setCode] = useState('');
  const submit = useSubmission();
  const verify = (idTicket: string) => {
    if (isBlank(idTicket)) return;
    // The last guest's verdict must not pass for this one's.
    messenger.hideSnackbar();
    void submit(
      () => verifyTickets(idEvent, idTicket),
      (status) => {
        VERDICTS[status]();
        if (status === 'checked') setCode('');
      },
    );
  };

  useOwnBack(async () => {
    const quits = await messenger.showDialog<boolean>({
      title: S.label_title_close_event_scan,
      description: S.description_close_scan_event,
      negativeButtonText: S.label_cancel,
      negativeCallback: (answer) => answer(false),
      positiveButtonText: S.label_btn_close_event_scan,
      positiveCallback: (answer) => answer(true),
    });
    if (quits) close();
  });

  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton title={S.title_scan_ticket} />} hideKeyboardOnTap>
      <ScanOrType
        scanner={(isHidden) => <QrCodePage onScan={verify} isHidden={isHidden} />}
        labelText={S.label_ticket_code}
        code={codeTicket}
        onChanged={setCode}
        buttonLabel={S.label_confirm}
        onContinue={isBlank(codeTicket) ? undefined : () => verify(codeTicket)}
      />
    </CommonScaffold>
  );
}
