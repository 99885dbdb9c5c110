import * as z from 'zod/mini';
import { callPhoneNumber } from '@/core/open-link';
import { isBlank } from '@/core/text';
import { BasicRichText, BasicText } from '@/design/text/text';
import { useTextColour } from '@/design/text/use-text-colour';
import { MolContentPriceEntity } from '@/entities/balances';
import { ItemDataCardCover } from '@/entities/cards';
import { opt } from '@/entities/codecs';
import { TextEntity } from '@/entities/text-entity';
import { S } from '@/l10n/texts';
import type { InAppScreenProps } from '@/navigation/in-app-screens';
import { Tiles } from '@/organisms/controls/quick-actions/tiles';
import { openFromTransactions } from '@/payments/open-behind-code';
import styles from './transaction-details-page.module.css';

/** One transaction, as its row in the history brings it along. */
export const OrgHistoryDetailsEntity = z.object({
  molContentPrice: opt(MolContentPriceEntity),
  /** Its status. */
  subTitle4: opt(TextEntity),
  /** When it was. */
  subTitle5: opt(TextEntity),
  /** Its number. */
  subTitle6: opt(TextEntity),
  /** What can be done about it. */
  actions: opt(z.array(ItemDataCardCover)),
});
export type OrgHistoryDetailsEntity = z.output<typeof OrgHistoryDetailsEntity>;

/** What became of one transaction, in a sheet over the history. */
export default function TransactionDetailsPage({ data }: InAppScreenProps) {
  const details: OrgHistoryDetailsEntity = OrgHistoryDetailsEntity.safeParse(data.body?.body).data ?? {};
  const { molContentPrice, subTitle4: status, subTitle5: date, subTitle6: id, actions = [] } = details;
  const colourOf = useTextColour();
  const { amount, subtitle } = molContentPrice ?? {};
  return (
    <div className={styles.details}>
      <div className={styles.price}>
        <BasicRichText
          as="h2"
          textType="headlineSmallCustom1"
          text={amount?.first?.text}
          secondTextType="labelSmall"
          secondText={amount?.second?.text}
        />
        <BasicText textType="labelMedium" text={subtitle?.text} color="var(--on-surface-variant)" />
      </div>
      <Detail label={S.label_status} text={status?.text} colour={colourOf(status)} />
      <Detail label={S.label_date_and_time} text={date?.text} />
      <Detail label={S.label_transaction_id} text={id?.text} />
      {actions.length > 0 && <Tiles items={actions} onTap={follow} />}
    </div>
  );
}

/** What its row didn't bring along is left out. */
const Detail = ({ label, text, colour }: { label: string; text?: string; colour?: string }) =>
  !isBlank(text) && (
    <div className={styles.detail}>
      <BasicText textType="bodyMedium" text={label} color="var(--on-surface-variant)" />
      <BasicText textType="bodyMedium" text={text} color={colour} className={styles.value} />
    </div>
  );

function follow({ destinationModel: destination }: ItemDataCardCover): void {
  if (destination?.destinationType !== 'ACTION_CALL') {
    if (destination) openFromTransactions(destination);
  } else if (!isBlank(destination.phone)) callPhoneNumber(destination.phone);
}
