import { memo } from 'react';
import { useContactNames } from '@/app-state/contacts';
import { Tappable } from '@/design/buttons/tappable';
import { Icon } from '@/design/pictures/icon';
import { RowPicture } from '@/design/text/content-text';
import { BasicRichText, BasicText } from '@/design/text/text';
import { useTextColour } from '@/design/text/use-text-colour';
import type { CardItemEntity } from '@/entities/cards';
import { isMap, type JsonMap } from '@/entities/codecs';
import { openPage } from '@/navigation/destinations';
import styles from './transaction-row.module.css';

/** A transaction in a list. One that brings its details along opens them in a sheet. */
export const TransactionRow = memo(
  ({ thumbnail, label, beneficiary = '', richTitle, subtitle, destinationModel }: CardItemEntity) => {
    const findContactName = useContactNames();
    const colourOf = useTextColour();
    const details = destinationModel?.body?.bottomSheet;
    const hasDetails = isMap(details) && Object.keys(details).length > 0;
    return (
      <Tappable className={styles.row} onTap={hasDetails ? () => openDetails(details) : undefined}>
        <RowPicture icon={thumbnail?.value} />
        <span className={styles.texts}>
          <span className={styles.what}>
            <BasicText textType="titleSmall" text={label?.text} maxLines={2} />
            <BasicText
              textType="labelMedium"
              text={findContactName(beneficiary)}
              color="var(--on-surface-variant)"
              maxLines={1}
            />
          </span>
          <span className={styles.amount}>
            <BasicRichText
              textType="titleSmall"
              text={richTitle?.first?.text}
              color={colourOf(richTitle?.first)}
              secondTextType="labelMedium"
              secondText={richTitle?.second?.text}
              secondColor={colourOf(richTitle?.second)}
            />
            <BasicText
              textType="labelMedium"
              text={subtitle?.text}
              color="var(--on-surface-variant)"
              maxLines={1}
            />
          </span>
        </span>
        {hasDetails && <Icon name="atom_primaryicon_right_outlined-1.svg" size={20} />}
      </Tappable>
    );
  },
);

function openDetails(details: JsonMap): void {
  const screenName = 'Details_Transaction';
  openPage(
    {
      screenName,
      routeName: '/BasicBottomSheetPath',
      typeDestination: 'bottomSheet',
      typeScreen: 'inApp',
      body: { screenName, body: details },
    },
    'large',
  );
}
