import { useState } from 'react';
import { Grid } from '@/design/layout/grid';
import { AvatarProfile } from '@/design/pictures/avatar';
import { S } from '@/l10n/texts';
import styles from './avatar-selection.module.css';

type Props = {
  /** The names of drawn avatars. */
  avatars: string[];
  onChosen: (index: number) => void;
};

/** The drawn avatars, of which the customer takes one. */
export function OrgAvatarSelection({ avatars, onChosen }: Props) {
  const [chosen, setChosen] = useState<number>();
  return (
    <Grid
      columns={3}
      itemHeight="var(--avatar-container-height)"
      rowGap="calc(16 * var(--h))"
      columnGap="calc(16 * var(--w))"
    >
      {avatars.map((avatar, index) => (
        <span key={avatar} className={styles.cell}>
          <AvatarProfile
            size="large"
            asset={avatar}
            isSelected={index === chosen}
            isDimmed={chosen !== undefined && index !== chosen}
            label={`${S.label_change_avatar} ${index + 1}`}
            onPressed={() => {
              onChosen(index);
              setChosen(index);
            }}
          />
        </span>
      ))}
    </Grid>
  );
}
