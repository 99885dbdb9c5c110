import { memo, useEffect, useMemo, useState } from 'react';
import { useContactNames } from '@/app-state/contacts';
import { isBlank } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { useKeyword } from '@/core/use-settled';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { Tappable } from '@/design/buttons/tappable';
import { NoResults, ScreenEmptyData } from '@/design/feedback/empty-screen';
import { RowSkeleton } from '@/design/feedback/skeleton';
import { SearchInput } from '@/design/inputs/search-input';
import { CommonAppBarSliver, CommonScaffold, MainAppBar } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { RowPicture } from '@/design/text/content-text';
import { BasicRichText, BasicText } from '@/design/text/text';
import { MoreRows } from '@/engine/more-rows';
import type { PagedList } from '@/engine/paged-list';
import type { CardItemEntity } from '@/entities/cards';
import { isMap, type JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { openDestination, openPage } from '@/navigation/destinations';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { each } from '@/organisms/shared/each';
import { TransactionHistory } from './transaction-history';
import styles from './transaction-history-page.module.css';
import { useTextColour } from './use-text-colour';

export default function TransactionHistoryPage({ data, close }: PageProps<'/TransactionsHistoryPagePath'>) {
  const history = useOwnCubit(() => new TransactionHistory(data.body));
  const { transactions } = history;
  const { filterBody } = useCubit(history, (state) => state);
  const { isEmpty, failure } = useCubit(transactions, ({ rows, failure }) => ({
    isEmpty: !rows.length,
    failure,
  }));
  useEffect(() => void transactions.loadMore(), [transactions]);
  useRefresh(data.screenName, ({ body }) => isBlank(data.screenName) || history.applyFilter(body));

  const [typed, setTyped] = useState('');
  const keyword = useKeyword(typed);
  const search = useMemo(() => (keyword ? history.search(keyword) : undefined), [history, keyword]);
  useEffect(() => {
    void search?.loadMore();
    return () => search?.close();
  }, [search]);
  const hasAnswer = useCubit(
    search ?? transactions,
    ({ rows, isEndReached }) => rows.length > 0 || isEndReached,
  );
  const isSearching = useCubit(search ?? transactions, ({ isLoading }) => isLoading && search !== undefined);

  if (failure && isEmpty) {
    return (
      <ScreenEmptyData.failed
        failure={failure}
        buttonAction={transactions.loadMore}
        buttonSecondaryTitle={S.label_btn_back}
        buttonSecondaryAction={close}
      />
    );
  }
  const filter = history.filterDestination;
  return (
    <CommonScaffold appBar={<MainAppBar />} hideKeyboardOnTap>
      <CommonAppBarSliver title={S.label_my_transaction} />
      {(!isEmpty || filterBody) && (
        <div className={styles.header}>
          <SearchInput
            value={typed}
            onChanged={setTyped}
            hintText={S.label_search_transaction}
            isSearching={isSearching}
          />
          <BasicIconButton
            icon="atom_primaryicon_sort_outlined.svg"
            label={S.label_show_result}
            onPressed={filter && (() => openDestination(filter))}
          />
        </div>
      )}
      {search && (hasAnswer ? <Rows list={search} /> : <MoreRows list={search} />)}
      {/* Thousands of rows are not drawn anew for each search. */}
      <div hidden={search && hasAnswer}>
        <Rows list={transactions} />
      </div>
    </CommonScaffold>
  );
}

const Rows = memo(({ list }: { list: PagedList<CardItemEntity> }) => {
  const { rows, isEndReached } = useCubit(list, (state) => state);
  if (isEndReached && !rows.length) return <NoResults />;
  return (
    <div className={styles.rows}>
      {each(rows, (transaction) => (
        <Row {...transaction} />
      ))}
      <MoreRows list={list}>
        {each(Array.from({ length: rows.length ? 3 : 7 }), () => (
          <RowSkeleton />
        ))}
      </MoreRows>
    </div>
  );
});

const Row = memo(
  ({ thumbnail, label, beneficiary = '', richTitle, subtitle, destinationModel }: CardItemEntity) => {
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
