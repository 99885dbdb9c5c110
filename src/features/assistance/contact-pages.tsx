import { session } from '@/api/session';
import { track } from '@/core/analytics';
import { settings } from '@/core/settings';
import { isBlank, plainText } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { ContentRow } from '@/design/text/content-text';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { each } from '@/organisms/shared/each';
import { appInfo } from '@/platform/device';
import styles from './assistance.module.css';
import { AssistanceFrame } from './assistance-frame';
import { type ActionCustomerServices, contact } from './customer-service';

type RowProps = { title?: string; icon: string; event?: string; run: () => void };

function ActionRow({ title, icon, event, run }: RowProps) {
  if (isBlank(title)) return null;
  return (
    <ContentRow
      title={title}
      icon={icon}
      showDivider
      verticalMargin="calc(8 * var(--h))"
      horizontalMargin="var(--horizontal-padding)"
      trailing={
        <BasicIconButton
          icon="atom_primaryicon_right_outlined-1.svg"
          label={`${S.label_open} ${plainText(title)}`}
          onPressed={run}
        />
      }
      onTap={() => {
        run();
        if (event) track(event, { organism_title: 'Public', organism_type: 'mol_content_text_l' });
      }}
    />
  );
}

const EVENT_BY_LABEL = new Map<string | undefined, string>([
  ['Local call', 'Local Call Button Clicked'],
  ['International call', 'International Call Button Clicked'],
  ['Call agent', 'Call Agent Button Clicked'],
  ['Send an email', 'Send An Email Button Clicked'],
]);

const signature = () =>
  ` ${S.label_email_description(appInfo.version + appInfo.buildNumber, session.msisdn ?? '')}`;

/** Every way to reach one service. */
export function DetailCustomerServicePage({ data }: PageProps<'/DetailCustomerServicePagePath'>) {
  const { title, description, actions = [] } = data;
  return (
    <AssistanceFrame title={title}>
      {!isBlank(description) && (
        <div className={`${styles.padded} ${styles.description}`}>
          <BasicText as="p" textType="labelMedium" text={description} maxLines={8} />
        </div>
      )}
      <div className={styles.padded}>
        <BasicText as="h2" textType="titleCustom1" text={S.label_contact_information} maxLines={1} />
      </div>
      {each(actions, (action) => (
        <ActionRow
          title={action.key}
          icon={
            action.actionType === 'MAIL'
              ? 'atom_primaryicon_email_outlined.svg'
              : 'atom_primaryicon_phone.svg'
          }
          event={EVENT_BY_LABEL.get(action.key)}
          run={() => contact(action, signature())}
        />
      ))}
    </AssistanceFrame>
  );
}

const EVENT_BY_ROW = [
  'Contact Our Customer Service Button Clicked',
  'Contact Us On E-mail',
  'Contact Us On Facebook',
  'Contact Us On Tweeter',
];

const isCall = ({ actionType }: ActionCustomerServices) => actionType === 'CALL';

/** The general public's ways to write; its numbers are one page further. */
export function DetailCustomerServicePublicPage({ data }: PageProps<'/DetailCustomerServicePublicPage'>) {
  const { title, actions = [] } = data;
  const rows = actions.filter((action) => !isCall(action));
  if (settings.allowCustomerService) {
    const thumbnail = { value: 'atom_primaryicon_assistant_outlined.svg' };
    rows.unshift({ actionType: 'PUBLIC', key: S.label_contact_customer_service, thumbnail });
  }
  const showNumbers = () =>
    navigate('/DetailCustomerServicePagePath', { ...data, actions: actions.filter(isCall) });
  return (
    <AssistanceFrame title={title}>
      {each(rows, (action, index) => (
        <ActionRow
          title={action.key}
          icon={action.thumbnail?.value || 'container_transparent.svg'}
          event={EVENT_BY_ROW[index]}
          run={action.actionType === 'PUBLIC' ? showNumbers : () => contact(action)}
        />
      ))}
    </AssistanceFrame>
  );
}
