import type { ReactNode } from 'react';
import { session } from '@/api/session';
import { track } from '@/core/analytics';
import { settings } from '@/core/settings';
import { isBlank, plainText } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { useReadableNumber } from '@/core/use-readable-number';
import { BasicButton } from '@/design/buttons/button';
import { hideKeyboard } from '@/design/foundation/keyboard';
import { DropdownInput } from '@/design/inputs/dropdown-input';
import { BasicInput } from '@/design/inputs/input';
import { PhoneNumberInput } from '@/design/inputs/phone-number-input';
import { CommonScaffold } from '@/design/page/page-frame';
import { BasicText } from '@/design/text/text';
import type { SearchMyBillsChoice } from '@/entities/bills';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { FlowShell, useFlow } from '@/templates/flow-shell';
import { SearchMyBillsBloc } from './bill-search';
import styles from './bills.module.css';

export function MyBillsMainPage({ data }: PageProps<'/MyBillsMainPage'>) {
  const flow = useOwnCubit(() => new SearchMyBillsBloc(data.body));
  return <FlowShell flow={flow} title={S.label_my_bills} hideKeyboardOnTap />;
}

const METHODS: Record<string, string> = { CUSTOMER_ID: 'Phone number client', PHONE: 'Phone number' };

const propertiesOf = ({ type = '' }: SearchMyBillsChoice = {}) => ({
  organism_title: 'My bills',
  organism_type: 'org_sticked_buttons',
  search_method: METHODS[type] ?? 'My phone number ',
});

/** Whose bills: the own line's, another number's or a customer id's. */
export function SearchMyBillsPage() {
  const bloc = useFlow(SearchMyBillsBloc);
  const { mode, typed, filter } = useCubit(bloc, (state) => state);
  const { choices, multiple } = bloc;
  const label = plainText(mode?.label);

  const choose = (index: string) => {
    const choice = choices[Number(index)];
    bloc.selectSearchMode(choice);
    track('Search By Method Selected', propertiesOf(choice));
  };
  const search =
    filter &&
    (() => {
      hideKeyboard();
      navigate('/PayMyBillsPagePath', { multiple, filter });
      track('Search By Button Clicked', { tenant_id: settings.tenantId, ...propertiesOf(mode) });
    });
  return (
    <CommonScaffold hideKeyboardOnTap>
      <div className={styles.search}>
        {choices.length > 1 && (
          <DropdownInput
            labelText={S.label_search_by}
            items={choices.map((choice, index) => ({ value: String(index), label: plainText(choice.label) }))}
            selectedValue={mode && String(choices.indexOf(mode))}
            onChanged={choose}
          />
        )}
        {mode?.type === 'MY_PHONE_NUMBER' && <OwnNumber label={label} />}
        {mode?.type === 'PHONE' && (
          <Form title={S.label_enter_phone_number} text={S.label_use_phone_number}>
            <PhoneNumberInput
              value={typed ?? ''}
              onChanged={bloc.changePhoneNumber}
              hintText={label}
              onSubmitted={search}
            />
          </Form>
        )}
        {mode?.type === 'CUSTOMER_ID' && (
          <Form title={S.label_enter_customer_id} text={S.label_use_customer_id}>
            <BasicInput
              isCode
              value={typed ?? ''}
              onChanged={bloc.changeCustomerId}
              labelText={label}
              errorText={typed !== undefined && isBlank(typed) ? S.required_input : undefined}
              onSubmitted={search}
            />
          </Form>
        )}
        <BasicButton label={S.label_search_for_bills} onPressed={search} />
      </div>
    </CommonScaffold>
  );
}

const Form = ({ title, text, children }: { title: string; text: string; children: ReactNode }) => (
  <>
    <div>
      <BasicText as="h2" textType="titleCustom1" text={title} maxLines={2} />
      <BasicText as="p" textType="bodySmall" text={text} color="var(--on-surface-variant)" />
    </div>
    {children}
  </>
);

function OwnNumber({ label }: { label: string }) {
  const number = useReadableNumber(session.msisdn);
  return <PhoneNumberInput value={number} onChanged={() => {}} hintText={label} enabled={false} />;
}
