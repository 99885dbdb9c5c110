import { useState } from 'react';
import { isBlank } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { Tappable } from '@/design/buttons/tappable';
import { DetailCardBody } from '@/design/cards/detail-card-body';
import { BasicDivider } from '@/design/layout/divider';
import { LottieAnimation } from '@/design/pictures/lottie-animation';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { each } from '@/organisms/shared/each';
import { keepDocument } from '@/organisms/shared/keep-document';
import type { TransferStatus } from './multiple-transfer';
import styles from './transfer-card.module.css';

const Tag = ({ text, tone }: { text: string; tone: 'success' | 'error' | 'tertiary' }) => (
  <BasicTag text={text} color={`var(--${tone}-container)`} textColor={`var(--on-${tone}-container)`} />
);

/** One recipient, what has become of their transfer, and its receipt. */
export function OrgCardLActionsExpandable({ transfer }: { transfer: TransferStatus }) {
  const { title, subTitle, thumbnail, status, reason, items = [] } = transfer;
  const [isExpanded, setExpanded] = useState(false);
  const letters = isBlank(thumbnail?.value) ? '#' : thumbnail?.value;
  return (
    <li className={styles.card}>
      <div className={styles.row}>
        <BasicThumbnail type={letters === '#' ? 'lettersCircle' : 'lettersCircleFilled'} letters={letters} />
        <div className={styles.texts}>
          {!isBlank(title) && <BasicText textType="titleSmall" text={title} />}
          {!isBlank(subTitle) && <BasicText textType="bodySmall" text={subTitle} />}
        </div>
        {status === 'LOADING' && <LottieAnimation name="loading.json" size={50} />}
        {status === 'FAILED' && <Tag text={S.label_failed} tone="error" />}
        {status === 'UNKNOWN' && <Tag text={S.label_unconfirmed} tone="tertiary" />}
        {status === 'SUCCESS' && items.length > 0 && (
          <BasicIconButton
            icon={isExpanded ? 'atom_primaryicon_up_outlined-1.svg' : 'atom_primaryicon_down_outlined-1.svg'}
            label={isExpanded ? S.label_less_details : S.label_more_details}
            onPressed={() => setExpanded(!isExpanded)}
          />
        )}
      </div>
      {!isBlank(reason) && (
        <BasicText
          as="p"
          textType="bodySmall"
          text={reason}
          color={status === 'FAILED' ? 'var(--error)' : undefined}
        />
      )}
      {isExpanded && (
        <>
          <BasicDivider height={1} />
          {each(items, (group) => (
            <DetailCardBody title={group.subtitle} items={group.items} />
          ))}
        </>
      )}
      {status === 'SUCCESS' && <Receipt {...transfer} />}
    </li>
  );
}

const Receipt = ({ receiptDestinationModel: destination, fileTitle = '', fileText }: TransferStatus) => (
  <>
    <BasicDivider height={1} />
    <div className={styles.receipt}>
      <Tappable className={styles.link} onTap={destination && (() => openDestination(destination))}>
        <BasicText
          textType="labelLarge"
          text={S.label_view_receipt}
          color="var(--tertiary-text)"
          maxLines={1}
        />
      </Tappable>
      {!isBlank(fileText) && (
        <BasicIconButton
          icon="atom_primaryicon_download_outlined.svg"
          label={S.label_btn_download_receipt}
          onPressed={() => keepDocument({ title: fileTitle, content: fileText })}
        />
      )}
      <Tag text={S.label_success_2} tone="success" />
    </div>
  </>
);
