import { useCallback, useEffect, useState } from 'react';
import { track } from '@/core/analytics';
import { clearResponseCache } from '@/core/response-cache';
import { settings } from '@/core/settings';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { useReadableNumber } from '@/core/use-readable-number';
import { BasicButton } from '@/design/buttons/button';
import { SegmentButton } from '@/design/buttons/segment-button';
import { BottomSheet } from '@/design/feedback/bottom-sheet';
import { EmptyDataScreen, FailedPage } from '@/design/feedback/empty-screen';
import { CommonScaffold } from '@/design/page/page-frame';
import { PayMyBillsLoader } from '@/design/page/page-loaders';
import { ContentRow } from '@/design/text/content-text';
import { BasicRichText, BasicText } from '@/design/text/text';
import { useLoaded } from '@/engine/use-loaded';
import type { Bills } from '@/entities/bills';
import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { each } from '@/organisms/shared/each';
import { OrgCardBills } from '@/organisms/transactions/bill/bill-card';
import { useBillDocuments } from './bill-documents';
import { getBills, idOf, PayMyBillsBloc, type StatusFilter, totalOf } from './bill-list';
import styles from './bills.module.css';

const STATUSES = ['UNPAID', 'PAID', undefined] as const;

/** The bills that a search has found: to read, and to select for one payment. */
export default function PayMyBillsPage({ data, close }: PageProps<'/PayMyBillsPagePath'>) {
  // Whoever taps the same one again asks again.
  const [status, choose] = useState<StatusFilter>({});
  const load = useCallback(() => getBills(data, status), [data, status]);
  const { value, failure, retry, renew } = useLoaded(load, { renews: true });
  const beginAnew = () => clearResponseCache().then(retry);
  useRefresh(Signal.payBills, ({ refresh }) => refresh && beginAnew());
  useRefresh(Signal.done, ({ refresh }) => (refresh ? beginAnew() : renew()));
  const { bills = [], enableSelectAll } = value ?? {};
  const bloc = useOwnCubit(() => new PayMyBillsBloc(data));
  useEffect(() => bloc.list(value?.bills), [bloc, value]);
  const { selectedBillsIds, allSelected } = useCubit(bloc, (state) => state);
  const [typesDiffer, setTypesDiffer] = useState(false);
  const { label, filterType, filterValue } = data.filter ?? {};
  const number = useReadableNumber(filterType === 'MSISDN' ? (filterValue ?? '') : '');
  const documents = useBillDocuments(filterValue);

  const card = (bill: Bills) => (
    <OrgCardBills
      bill={bill}
      isSelected={selectedBillsIds.includes(idOf(bill))}
      onSelected={(isSelected) => setTypesDiffer(!bloc.selectBill(bill, isSelected))}
      onView={() => {
        trackViewed(bill);
        void documents.view(bill);
      }}
      onDownload={() => documents.download(bill)}
      onShare={() => documents.share(bill)}
    />
  );
  return (
    <CommonScaffold
      bottomNavigationBar={selectedBillsIds.length > 0 && <PayMyBillsBottomAppBar bloc={bloc} />}
    >
      <div className={styles.page}>
        <div className={styles.head}>
          <ContentRow
            subtitle={label}
            title={number || filterValue}
            verticalMargin="0"
            trailing={
              <BasicButton
                buttonType="text"
                buttonColor="secondary"
                label={S.label_change}
                iconModel={{ iconPosition: 'right', icon: 'atom_primaryicon_right_outlined-1.svg' }}
                onPressed={close}
              />
            }
          />
          <SegmentButton
            segments={[S.label_unpaid_bills, S.label_paid_bills, S.label_all].map((label) => ({
              label,
              icon: 'atom_primaryicon_check_outlined.svg',
            }))}
            selectedIndex={STATUSES.indexOf(status.billStatus)}
            onChanged={(index) => choose({ billStatus: STATUSES[index] })}
          />
          {enableSelectAll && bills.length > 0 && status.billStatus !== 'PAID' && (
            <label className={styles.all}>
              <BasicText textType="labelLarge" text={S.label_select_all} />
              <input
                type="checkbox"
                checked={allSelected}
                onChange={() => setTypesDiffer(!bloc.selectAll(!allSelected))}
              />
            </label>
          )}
        </div>
        {bills.length > 0 ? (
          <div className={styles.bills}>{each(bills, card)}</div>
        ) : failure || value ? (
          <div className={styles.instead}>
            {failure ? (
              <FailedPage failure={failure} buttonAction={retry} />
            ) : (
              <NoBills isFiltered={status.billStatus !== undefined} />
            )}
          </div>
        ) : (
          <div className={styles.bills}>
            <PayMyBillsLoader />
          </div>
        )}
      </div>
      {typesDiffer && (
        <BottomSheet title={S.label_title_bills_different_types} onClose={() => setTypesDiffer(false)}>
          <BasicText
            as="p"
            textType="bodySmall"
            text={S.label_message_bills_different_types}
            className={styles.notice}
          />
        </BottomSheet>
      )}
    </CommonScaffold>
  );
}

/** Of one status: the number may well have others. */
const NoBills = ({ isFiltered }: { isFiltered: boolean }) => (
  <EmptyDataScreen
    illustration="Searching.json"
    title={S.label_empty_state_bills_title}
    message={isFiltered ? '' : S.label_empty_state_bills_message}
    buttonTitle={S.label_back_to_my_line}
    buttonAction={() => openPage({ routeName: '/DashboardPage', index: 2 })}
  />
);

function PayMyBillsBottomAppBar({ bloc }: { bloc: PayMyBillsBloc }) {
  const bills = useCubit(bloc, () => bloc.selectedBills);
  const pay = () => {
    navigate('/RecapSubscriptionPage', { body: bloc.recapBody });
    track('Click On Pay Now Clicked Button', {
      tenant_id: settings.tenantId,
      organism_title: 'My bills',
      organism_type: 'org_sticked_buttons',
    });
  };
  return (
    <div className={styles.total}>
      <div role="status">
        <BasicText as="p" textType="labelMedium" text={S.label_total_amount} />
        <BasicRichText
          textType="titleMedium"
          text={totalOf(bills)}
          secondTextType="labelSmall"
          secondText={bills[0]?.amount?.currency}
          color="var(--primary-text)"
        />
      </div>
      <BasicButton label={S.label_pay_now} onPressed={pay} />
    </div>
  );
}

const trackViewed = ({ id, title = '', amount, dueDate = '', remainingDays = '' }: Bills) =>
  track('Unpaid Bill Selected', {
    organism_title: 'My bills',
    organism_type: 'org_segmentedbutton',
    bill_id: id ?? 0,
    bill_type: title,
    bill_amount: amount?.value ?? '',
    bill_issue_date: dueDate,
    bill_expiry_date: remainingDays,
    Currency: amount?.currency ?? '',
  });
