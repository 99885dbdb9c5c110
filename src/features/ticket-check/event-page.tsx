import { useState } from 'react';
import { track } from '@/core/analytics';
import { BasicButton } from '@/design/buttons/button';
import { hideKeyboard } from '@/design/foundation/keyboard';
import { BasicInput } from '@/design/inputs/input';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { useCheck } from '@/engine/submission';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import styles from './event-page.module.css';
import { verifyAccessScanEvent } from './ticket-check';

/** An organiser names the event whose tickets are to be checked. */
export default function VerifyEventIdPage() {
  const [idEvent, setIdEvent] = useState('');
  const [isRefused, setRefused] = useState(false);
  const submit = useCheck();
  const confirm = () => {
    track('Confirm Scan Button Clicked', {
      organism_title: 'scan Tickets',
      organism_type: 'org_sticked_buttons',
    });
    hideKeyboard();
    setRefused(false);
    void submit(
      () => verifyAccessScanEvent(idEvent),
      (isAccepted) => (isAccepted ? navigate('/VerifyTicketsPagePath', idEvent) : setRefused(true)),
    );
  };
  const onConfirm = idEvent ? confirm : undefined;
  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton title={S.label_scan_tickets} />} hideKeyboardOnTap>
      <div className={styles.page}>
        <div className={styles.picture}>
          <Icon name="org_empty_scan_event.svg" size={220} />
        </div>
        <BasicInput
          isCode
          labelText={S.label_event_id}
          value={idEvent}
          errorText={isRefused ? S.label_error_event_id : undefined}
          onChanged={(typed) => {
            setIdEvent(typed);
            setRefused(false);
          }}
          onSubmitted={onConfirm}
        />
        <BasicButton label={S.label_confirm} onPressed={onConfirm} />
      </div>
    </CommonScaffold>
  );
}
