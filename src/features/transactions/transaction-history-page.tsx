import { memo, useEffect, useMemo, useState } from 'react';
import { codeRefusalOf } from '@/api/error-messages';
import { isBlank } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { useKeyword } from '@/core/use-settled';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { FailedPage, NoResults } from '@/design/feedback/empty-screen';
import { RowSkeleton } from '@/design/feedback/skeleton';
import { SearchInput } from '@/design/inputs/search-input';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { MoreRows } from '@/engine/more-rows';
import type { PagedList } from '@/engine/paged-list';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { TransactionRow } from '@/organisms/shared/cards/transaction-row';
import { each } from '@/organisms/shared/each';
import { type Row, TransactionHistory } from './transaction-history';
import styles from './transaction-history-page.module.css';

export default function TransactionHistoryPage({ data, close }: PageProps<'/TransactionsHistoryPagePath'>) {
  const history = useOwnCubit(() => new TransactionHistory(data.body));
  const { transactions } = history;
  const { filterBody } = useCubit(history, (state) => state);
  const { isEmpty, isEndReached, failure } = useCubit(transactions, ({ rows, isEndReached, failure }) => ({
    isEmpty: !rows.length,
    isEndReached,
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
  // While the customer types on, what was found stays until the next answer.
  const [answered, setAnswered] = useState(search);
  if (search && hasAnswer && answered !== search) setAnswered(search);
  if (answered && typed.length < 3) setAnswered(undefined);
  const isSearching = useCubit(search ?? transactions, ({ isLoading }) => isLoading && search !== undefined);

  // A wrong code is typed anew on the way here.
  if (failure && (isEmpty || codeRefusalOf(failure))) {
    return (
      <FailedPage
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
      {!(isEmpty && isEndReached && !filterBody) && (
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
      {search && !hasAnswer && <MoreRows list={search} />}
      {answered && <Rows list={answered} />}
      {/* Thousands of rows are not drawn anew for each search. */}
      <div hidden={answered !== undefined}>
        <Rows list={transactions} />
      </div>
    </CommonScaffold>
  );
}

const Rows = memo(({ list }: { list: PagedList<Row> }) => {
  const { rows, isEndReached } = useCubit(list, (state) => state);
  if (isEndReached && !rows.length) return <NoResults />;
  return (
    <div className={styles.rows}>
      {each(rows, (transaction) => transaction && <TransactionRow {...transaction} />)}
      <MoreRows list={list}>
        {each(Array.from({ length: rows.length ? 3 : 7 }), () => (
          <div className={styles.placeholder}>
            <RowSkeleton />
          </div>
        ))}
      </MoreRows>
    </div>
  );
});
