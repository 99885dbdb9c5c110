import { useRef, useState } from 'react';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { showFailure, useCheck } from '@/engine/submission';
import { S } from '@/l10n/texts';
import { useOwnBack } from '@/navigation/router/own-back';
import type { PageProps } from '@/navigation/routes';
import { QrCodePage } from '@/templates/qr-scanner/qr-code-page';
import { ScanOrType } from '@/templates/qr-scanner/scan-or-type';
import { type Verdict, verifyTickets } from './ticket-check';
import styles from './tickets-page.module.css';

const VERDICTS: Record<Verdict['status'], { icon: string; text: () => string }> = {
  checked: { icon: 'atom_primaryicon_check_outlined.svg', text: () => S.label_status_ticket_checked },
  already: {
    icon: 'atom_primaryicon_repeat_outlined.svg',
    text: () => S.label_status_ticket_already_scanned,
  },
  wrong: { icon: 'atom_primaryicon_close_outlined.svg', text: () => S.label_status_ticket_wrong_code },
  refused: { icon: 'atom_primaryicon_close_outlined.svg', text: () => S.label_status_rejected },
};

/** Stays until the next ticket, and is read at arm's length. */
function VerdictNote({ status, reason }: Verdict) {
  const { icon, text } = VERDICTS[status];
  const title = (status === 'refused' && reason) || text();
  return (
    <div role="alert" className={`${styles.verdict} ${styles[status]}`}>
      <Icon name={icon} size={32} color="currentColor" />
      <div>
        <BasicText as="p" textType="titleCustom1" text={title} color="inherit" />
        {reason && reason !== title && (
          <BasicText as="p" textType="bodyMedium" text={reason} color="inherit" />
        )}
      </div>
    </div>
  );
}

/** At the door: each ticket is scanned or typed, and the server says whether it lets its holder in. */
export default function VerifyTicketsPage({ data: idEvent, close }: PageProps<'/VerifyTicketsPagePath'>) {
  const [codeTicket, setCode] = useState('');
  const [verdict, setVerdict] = useState<Verdict>();
  const submit = useCheck();
  /** Called off with Back, a check may let its guest in all the same: asked again, the ticket would count as used. */
  const untold = useRef(new Map<string, ReturnType<typeof verifyTickets>>()).current;
  const verify = (idTicket: string) => {
    if (isBlank(idTicket)) return;
    // The last guest's verdict must not pass for this one's.
    setVerdict(undefined);
    messenger.hideSnackbar();
    void submit(
      () => {
        const check = untold.get(idTicket) ?? verifyTickets(idEvent, idTicket);
        untold.set(idTicket, check);
        return check;
      },
      (told) => {
        untold.delete(idTicket);
        setVerdict(told);
        if (told.status === 'checked') setCode('');
      },
      (failure) => {
        untold.delete(idTicket);
        showFailure(failure);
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
        scanner={(isHidden) => <QrCodePage onScan={(text) => verify(text.trim())} isHidden={isHidden} />}
        labelText={S.label_ticket_number}
        code={codeTicket}
        onChanged={setCode}
        buttonLabel={S.label_confirm}
        onContinue={isBlank(codeTicket) ? undefined : () => verify(codeTicket)}
      >
        {verdict && <VerdictNote {...verdict} />}
      </ScanOrType>
    </CommonScaffold>
  );
}
