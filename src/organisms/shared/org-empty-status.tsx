import { BasicButton } from '@/design/buttons/button';
import { OrganismSection } from './organism-section';

/** Stands in the place of a block that couldn't load itself. */
export const OrgEmptyStatus = ({ label, onTap }: { label: string; onTap: () => void }) => (
  <OrganismSection>
    <div style={{ display: 'grid' }}>
      <BasicButton buttonType="outlined" label={label} onPressed={onTap} />
    </div>
  </OrganismSection>
);
