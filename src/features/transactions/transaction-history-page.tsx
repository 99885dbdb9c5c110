import { useContactNames } from '@/app-state/contacts';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { Tappable } from '@/design/buttons/tappable';
import { EmptyData, ScreenEmptyData } from '@/design/feedback/empty-screen';
import { RowSkeleton } from '@/design/feedback/skeleton';
import { CommonAppBarSliver, CommonScaffold, MainAppBar } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { RowPicture } from '@/design/text/content-text';
import { BasicRichText, BasicText } from '@/design/text/text';
import { MoreRows } from '@/engine/more-rows';
import type { CardItemEntity } from '@/entities/cards';
import { isMap, type JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import { goBack } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { transactionHistory } from './transaction-history';
import styles from './transaction-history-page.module.css';
import { useTextColour } from './use-text-colour';

export default function TransactionHistoryPage({ data }: PageProps<'/TransactionsHistoryPagePath'>) {
  const history = useOwnCubit(() => transactionHistory(data.body));
  const { rows, isEndReached, failure } = useCubit(history, (state) => state);
  const isEmpty = rows.length === 0;
  if (failure && isEmpty) {
    return (
      <ScreenEmptyData.failed
        failure={failure}
        buttonAction={history.loadMore}
        buttonSecondaryTitle={S.label_btn_back}
        buttonSecondaryAction={goBack}
      />
    );
  }
  return (
    <CommonScaffold appBar={<MainAppBar />}>
      <CommonAppBarSliver title={S.label_my_transaction} />
      {isEmpty && isEndReached ? (
        <EmptyData
          illustration="not_found.json"
          title={S.title_empty_search}
          message={S.subTitle__empty_search}
        />
      ) : (
        <div className={styles.rows}>
          {rows.map((transaction, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: rows are only ever added at the end
            <Row key={index} {...transaction} />
          ))}
          <MoreRows list={history}>
            <RowSkeleton />
            <RowSkeleton />
            <RowSkeleton />
          </MoreRows>
        </div>
      )}
    </CommonScaffold>
  );
}

function Row({ thumbnail, label, beneficiary = '', richTitle, subtitle, destinationModel }: CardItemEntity) {
  const findContactName = useContactNames();
  const colourOf = useTextColour();
  const details = destinationModel?.body?.bottomSheet;
  const hasDetails = isMap(details) && Object.keys(details).length > 0;
  return (
    <Tappable className={styles.row} onTap={hasDetails ? () => openDetails(details) : undefined}>
      <RowPicture icon={thumbnail?.value} />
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
        <bdi dir="ltr">
          <BasicRichText
            textType="titleSmall"
            text={richTitle?.first?.text}
            color={colourOf(richTitle?.first)}
            secondTextType="labelMedium"
            secondText={richTitle?.second?.text}
            secondColor={colourOf(richTitle?.second)}
          />
        </bdi>
        <BasicText
          textType="labelMedium"
          text={subtitle?.text}
          color="var(--on-surface-variant)"
          maxLines={1}
        />
      </span>
      {hasDetails && <Icon name="atom_primaryicon_right_outlined-1.svg" size={20} />}
    </Tappable>
  );
}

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
