import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { ContentRow } from '@/design/text/content-text';
import { SafeHtml } from '@/design/text/safe-html';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { appInfo } from '@/platform/device';
import { AccountFrame } from './account-frame';
import { withGlobalText } from './global-text';
import styles from './pages.module.css';

export const MainAboutPage = () => (
  <AccountFrame title={S.label_about}>
    <div className={styles.content}>
      <div>
        <BasicText as="h2" textType="titleLarge" text={appInfo.appName} maxLines={1} />
        <BasicText
          as="p"
          textType="bodyMedium"
          text={S.label_version_app(appInfo.version + appInfo.buildNumber)}
        />
      </div>
      <Rows
        properties={{ organism_title: 'Rate the application', organism_type: 'org_empty', rate_score: '' }}
        rows={[
          {
            title: S.label_legal_information,
            event: 'Legal Informations Button Clicked',
            open: (title) =>
              withGlobalText('legalInfo', (html) => navigate('/LegalTextPage', { title, html })),
          },
          {
            title: S.label_third_party_software,
            event: 'Third-party Software Button Clicked',
            open: (title) =>
              withGlobalText('thirdParty', (html) => navigate('/LegalTextPage', { title, html })),
          },
          {
            title: S.label_trust_badge,
            event: 'Trust Badge Button Clicked',
            open: () => navigate('/TrustBadgePagePath'),
          },
        ]}
      />
    </div>
  </AccountFrame>
);

/** The names of its two sheets are crossed with their titles: so the collector knows them. */
export const TrustBadgePage = () => (
  <AccountFrame title={S.label_trust_badge}>
    <div className={styles.content}>
      <div className={styles.badge}>
        <Icon name="atom_quickicon_badgeconfirmed.svg" size={40} />
        <BasicText as="h2" textType="titleMedium" text={appInfo.appName} maxLines={1} />
        <BasicText as="p" textType="labelMedium" text={S.description_trust_badge} color="var(--on-surface)" />
      </div>
      <Rows
        properties={{ organism_title: 'Trust badge', organism_type: 'mol_content_text_l' }}
        rows={[
          {
            title: S.label_accessible_data_application,
            event: 'Accessible Data By The Application Button Clicked',
            open: () => navigate('/ContentFeaturesPage'),
          },
          {
            title: S.label_content_features,
            event: 'Content And Features Button Clicked',
            open: () => navigate('/AccessibleDataApplicationPage'),
          },
          {
            title: S.label_our_engagement,
            event: 'Our Engagement Button Clicked',
            open: (title) =>
              withGlobalText(
                'engagement',
                (html) => !isBlank(html) && navigate('/LegalTextPage', { title, html }),
              ),
          },
        ]}
      />
    </div>
  </AccountFrame>
);

export const LegalTextPage = ({ data: { title, html } }: PageProps<'/LegalTextPage'>) => (
  <CommonScaffold appBar={<CommonAppBar leadingButton title={title} />}>
    <div className={styles.content}>
      <SafeHtml html={html} />
    </div>
  </CommonScaffold>
);

type RowsProps = {
  rows: { title: string; event: string; open: (title: string) => void }[];
  /** Of each row's event. */
  properties: Record<string, string>;
};

const Rows = ({ rows, properties }: RowsProps) => (
  <div>
    {rows.map(({ title, event, open }) => {
      const onTap = () => {
        track(event, properties);
        open(title);
      };
      const arrow = (
        <BasicIconButton
          icon="atom_primaryicon_right_outlined-1.svg"
          label={`${S.label_open} ${title}`}
          onPressed={onTap}
        />
      );
      return (
        <ContentRow
          key={title}
          title={title}
          trailing={arrow}
          verticalMargin="calc(8 * var(--h))"
          showDivider
          onTap={onTap}
        />
      );
    })}
  </div>
);
