import { useRef, useState } from 'react';
import { getActionRecentContacts } from '@/api/recent-contacts';
import { type Contact, contacts, useContactNames } from '@/app-state/contacts';
import { initialsOf } from '@/core/names';
import { isWrittenNumber } from '@/core/phone-numbers';
import { isBlank, personLabel } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { useReadableNumber } from '@/core/use-readable-number';
import { BasicButton } from '@/design/buttons/button';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { hideKeyboard } from '@/design/foundation/keyboard';
import { BasicInput } from '@/design/inputs/input';
import { mostDigits } from '@/design/inputs/input-formatters';
import { CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { ContactList, ContactRow } from '@/templates/contact-picker/contact-list';
import { searchContacts } from '@/templates/contact-picker/contact-search';
import { useFlow } from '@/templates/flow-shell';
import { MoneyTransferFlow, withReceivers } from '../money/transfer';
import { MAX_RECEIVERS, type Receiver, SelectMultiContactBloc } from './select-multi-contact';
import styles from './select-multi-contact-page.module.css';

const MAX_DIGITS = 20;

/** From here on, in pixels, the header gives way to the list, and a button leads back to its top. */
const FAR_DOWN = 60;

/** Who gets the money, out of the contacts, the recent recipients and typed numbers. */
export default function SelectMultiContact({ data }: PageProps<'/SelectMultiContactPagePath'>) {
  const { actionName } = useFlow(MoneyTransferFlow);
  const choice = useOwnCubit(() => new SelectMultiContactBloc());
  const { receivers, isChecking, refusal } = useCubit(choice, (state) => state);
  const [query, setQuery] = useState('');
  const [recent] = useState(() => (isBlank(actionName) ? [] : getActionRecentContacts(actionName)));
  const [scrolled, setScrolled] = useState<Element>();
  const [isCollapsed, setCollapsed] = useState(false);
  const head = useRef<HTMLDivElement>(null);
  const findContactName = useContactNames();
  const isNewNumber = useCubit(
    contacts,
    ({ listContact }) => isWrittenNumber(query) && !searchContacts(listContact, query).length,
  );

  const search = (text: string) => {
    setQuery(text);
    choice.forgetRefusal();
    setScrolled(undefined);
    setCollapsed(false);
  };
  const follow = (list: Element) => {
    const isFarDown = list.scrollTop >= FAR_DOWN;
    // A list that fits into the header's room would spring back, and bring the header with it.
    const overflow = list.scrollHeight - list.clientHeight - (head.current?.offsetHeight ?? 0);
    setScrolled(isFarDown ? list : undefined);
    setCollapsed(isFarDown && overflow >= FAR_DOWN);
  };
  const propose = async (number: string, name: string) => {
    hideKeyboard();
    if ((await choice.propose(number, name)) && query) search('');
  };
  const addTyped = () => propose(query, '');
  const confirm = () => {
    const list = receivers.map(({ name, phone }) => ({ name, phone }));
    navigate('/SelectMoneyPagePath', {
      entityType: 'TRANSFER_MULTIPLE',
      body: withReceivers(data.body ?? {}, list),
    });
  };
  const mark = ({ phone, serverNames }: Contact) => (
    <Mark isChosen={phone.length === 1 && choice.isChosen(serverNames)} />
  );

  const recentRows = recent.length > 0 && !query && (
    <section aria-label={S.label_recent}>
      <BasicText as="h3" textType="labelLarge" text={S.label_recent} className={styles.recent} />
      {recent.map((number) => {
        const name = personLabel(findContactName(number) ?? '');
        const onTap = () => propose(number, name);
        return (
          <ContactRow
            key={number}
            name={name}
            number={number}
            trailing={<Mark isChosen={choice.isChosen([number])} />}
            onTap={onTap}
          />
        );
      })}
    </section>
  );
  return (
    <CommonScaffold
      hideKeyboardOnTap
      isLoading={isChecking}
      floatingActionButton={
        scrolled && (
          <BasicIconButton
            iconButtonType="filled"
            icon="atom_primaryicon_up_outlined-1.svg"
            label={S.label_scroll_to_top}
            onPressed={() => scrolled.scrollTo({ top: 0, behavior: 'smooth' })}
          />
        )
      }
      bottomNavigationBar={
        receivers.length > 0 && (
          <PageButtons>
            <BasicButton label={S.label_confirm} onPressed={isChecking ? undefined : confirm} />
          </PageButtons>
        )
      }
    >
      <div className={styles.picker}>
        <div ref={head} className={styles.head} data-collapsed={isCollapsed && !refusal}>
          <OrgHContact receivers={receivers} onRemove={(receiver) => choice.remove(receiver)} />
          <div className={styles.search}>
            <BasicInput
              value={query}
              onChanged={search}
              onSubmitted={isNewNumber ? addTyped : hideKeyboard}
              labelText={S.label_input_contacts}
              hintText={S.label_search_among}
              inputFormatters={[mostDigits(MAX_DIGITS)]}
              errorText={refusal}
            />
            <BasicIconButton
              icon="atom_secondaryicon_qrcode_outlined.svg"
              label={S.label_tab_scan_code}
              onPressed={() => navigate('/QrCodeDynamicWithTogglePagePath')}
            />
          </div>
          {isNewNumber && (
            <BasicButton
              buttonType="outlined"
              buttonColor="secondary"
              label={S.label_add}
              iconModel={{ iconPosition: 'left', icon: 'atom_button.svg' }}
              onPressed={addTyped}
            />
          )}
        </div>
        <div className={styles.list} onScrollCapture={({ target }) => follow(target as Element)}>
          <ContactList query={query} onTap={propose} header={recentRows} trailing={mark} />
        </div>
      </div>
    </CommonScaffold>
  );
}

const Mark = ({ isChosen }: { isChosen: boolean }) => (
  <Icon
    name={isChosen ? 'atom_primaryicon_check_outlined.svg' : 'atom_icon_button_toggleable.svg'}
    color={isChosen ? 'var(--success)' : 'var(--on-surface-variant)'}
  />
);

type ChosenProps = { receivers: Receiver[]; onRemove: (receiver: Receiver) => void };

const OrgHContact = ({ receivers, onRemove }: ChosenProps) => (
  <section aria-label={S.label_receivers}>
    <div className={styles.count}>
      <BasicText as="h2" textType="titleCustom1" text={S.label_receivers} />
      <BasicText textType="labelMedium" text={`${receivers.length}${S.label_max(MAX_RECEIVERS)}`} />
    </div>
    {receivers.length > 0 && (
      <ul className={styles.chosen}>
        {receivers.map((receiver) => (
          <Chosen key={receiver.phone} receiver={receiver} onRemove={() => onRemove(receiver)} />
        ))}
      </ul>
    )}
  </section>
);

function Chosen({ receiver: { name, phone }, onRemove }: { receiver: Receiver; onRemove: () => void }) {
  const written = useReadableNumber(phone) || phone;
  const label = isBlank(name) ? written : name;
  const letters = initialsOf(name);
  return (
    <li>
      <button
        type="button"
        className={styles.receiver}
        aria-label={`${S.label_remove} ${label}`}
        onClick={onRemove}
      >
        <BasicThumbnail
          type={letters.includes('#') ? 'lettersCircle' : 'lettersCircleFilled'}
          letters={letters}
          size={44}
        />
        <span className={styles.badge}>
          <Icon name="atom_primaryicon_close_outlined-1.svg" size={14} color="currentColor" />
        </span>
        {/* A number parts in its middle. */}
        <BasicText
          textType="labelSmall"
          text={label.replace(/ (?=\d\d \d\d$)/, '\u200b ')}
          textAlign="center"
          maxLines={2}
        />
      </button>
    </li>
  );
}
