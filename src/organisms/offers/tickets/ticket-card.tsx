import { isBlank, plainText } from '@/core/text';
import { QrCode } from '@/design/pictures/qr-code';
import { BasicRichText, BasicText } from '@/design/text/text';
import type { ItemTicket } from '@/entities/list-items';
import { formatAmount } from '@/l10n/amounts';
import { S } from '@/l10n/texts';
import { CardDescriptionBasic } from '@/organisms/shared/cards/card-description-basic';
import { ticketTexts } from '../ticket-counters/texts';
import styles from './ticket-card.module.css';

const Detail = ({ label, value }: { label: string; value: string | undefined }) => (
  <div className={styles.detail}>
    <BasicText textType="labelSmall" text={label} color="var(--on-surface-variant)" />
    <BasicText textType="bodySmall" text={value} />
  </div>
);

/** A ticket as it would be on paper: what it is for, and the code that opens the door. */
export function CardTicket({ title, thumbnail, date, subTitle1, subTitle2, price, qrCode }: ItemTicket) {
  const number = plainText(qrCode?.ticketReference);
  return (
    <article className={styles.ticket}>
      <div className={styles.event}>
        <CardDescriptionBasic
          title={title}
          imageUrl={thumbnail?.value}
          subTitle={date}
          info={subTitle1}
          isFlat
        />
        <div className={styles.details}>
          <Detail label={S.label_ticket_type} value={subTitle2} />
          <Detail label={S.label_price} value={formatAmount(price?.value, price?.currency)} />
        </div>
      </div>
      <div className={styles.admission}>
        {isBlank(number) ? (
          <BasicText textType="bodySmall" text={ticketTexts().codeToCome} />
        ) : (
          <>
            <span className={styles.code}>
              <QrCode text={number} label={`${S.label_ticket_number} ${number}`} correction="M" />
            </span>
            <BasicRichText
              textType="bodySmall"
              text={`${S.label_ticket_number} :`}
              secondTextType="bodySmall"
              secondText={number}
              color="var(--on-surface-variant)"
            />
          </>
        )}
      </div>
    </article>
  );
}
