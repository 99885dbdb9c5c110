import { memo } from 'react';
import { useContactNames } from '@/app-state/contacts';
import { MovementRow } from '@/design/cards/movement-row';
import { Icon } from '@/design/pictures/icon';
import { withContactNames } from '@/design/text/contact-names';
import { useTextColour } from '@/design/text/use-text-colour';
import type { CardItemEntity } from '@/entities/cards';
import { isMap, type JsonMap } from '@/entities/codecs';
import { openPage } from '@/navigation/destinations';

/** A transaction in a list. One that brings its details along opens them in a sheet. */
export const TransactionRow = memo(
  ({ thumbnail, label, beneficiary = '', richTitle, subtitle, destinationModel }: CardItemEntity) => {
    const findContactName = useContactNames();
    const colourOf = useTextColour();
    const details = destinationModel?.body?.bottomSheet;
    const hasDetails = isMap(details) && Object.keys(details).length > 0;
    return (
      <MovementRow
        icon={thumbnail?.value}
        name={withContactNames(beneficiary, findContactName)}
        kind={label?.text}
        amount={richTitle?.first?.text}
        currency={richTitle?.second?.text}
        color={colourOf(richTitle?.first)}
        currencyColor={colourOf(richTitle?.second)}
        note={subtitle?.text}
        trailing={hasDetails && <Icon name="atom_primaryicon_right_outlined-1.svg" size={20} />}
        onTap={hasDetails ? () => openDetails(details) : undefined}
      />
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
