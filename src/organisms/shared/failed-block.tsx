import { BasicButton } from '@/design/buttons/button';
import { S } from '@/l10n/texts';
import { OrganismSection } from './organism-section';

type Props = { sectionTitle?: string; onTap: () => void };

/** Stands in the place of a block that couldn't load itself. */
export const FailedBlock = ({ sectionTitle, onTap }: Props) => (
  <OrganismSection sectionTitle={sectionTitle}>
    <div style={{ display: 'grid' }}>
      <BasicButton buttonType="outlined" label={S.label_btn_try_again} onPressed={onTap} />
    </div>
  </OrganismSection>
);
