import { usePage } from '@/engine/server-page';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { S } from '@/l10n/texts';
import { OrgFilterCategoryMultiple } from '@/organisms/controls/filters/choice-in-groups';
import { OrgFilterCategory } from '@/organisms/controls/filters/one-choice';
import { OrgFilterCategoryLoader } from '@/organisms/controls/filters/skeleton';
import { OneBlockSheet } from '@/templates/one-block-sheet';
import { TitledServerPage } from '@/templates/titled-server-page';

type Props = { data: ArgumentsDataScreen };

/** Its filter loads it again by its name. */
function List({ data: { body = {}, screenName }, title }: Props & { title: string }) {
  return <TitledServerPage controller={usePage({ params: body }, screenName)} title={title} />;
}

export const ReferralContactsPage = ({ data }: Props) => <List data={data} title={S.label_my_referrals} />;

export const ReferralEarningsPage = ({ data }: Props) => <List data={data} title={S.label_my_earnings} />;

export const FilterPage = ({ data }: Props) => (
  <OneBlockSheet
    request={{ params: data.body ?? {} }}
    views={{
      org_filter_category: OrgFilterCategory,
      org_filter_category_multiple: OrgFilterCategoryMultiple,
    }}
    placeholder={<OrgFilterCategoryLoader />}
  />
);
