import { isGuest } from '@/app-state/access';
import { useSession } from '@/app-state/use-session';
import { track } from '@/core/analytics';
import { CardDescriptionSingleTitle } from '@/design/cards/card-description-single-title';
import { BasicText } from '@/design/text/text';
import { navigate, navigateByName } from '@/navigation/navigate';
import { needOf } from '@/navigation/page-access';
import styles from './cards.module.css';

export interface Entry {
  title: string;
  /** The name of a drawn picture. */
  icon?: string;
  imageUrl?: string;
  /** The page that it opens. Guests are asked to sign in first where that isn't for them. */
  path?: string;
  /** In place of simply opening `path`. */
  onTap?: () => void;
  /** What the collector calls a tap on it. */
  event?: string;
  properties?: Record<string, string>;
}

type Props = {
  title?: string;
  /** What the collector calls the list. */
  name?: string;
  entries: Entry[];
};

/** Cards that each lead somewhere. */
export function EntryList({ title, name, entries }: Props) {
  const guest = useSession(isGuest);
  const open = ({ path = '', onTap, event, properties }: Entry) => {
    const organism = { organism_title: name, organism_type: 'org_card_description_datapass' };
    if (event) track(event, { ...organism, ...properties });
    if (guest && needOf(path) !== undefined) navigate('/AccessModeBottomSheetPagePath', { mode: 'GUEST' });
    else if (onTap) onTap();
    else navigateByName(path);
  };
  return (
    <section>
      {title && (
        <BasicText
          as="h2"
          textType="titleSmall"
          text={title}
          color="var(--on-surface-variant)"
          className={styles.heading}
        />
      )}
      <div className={styles.cards}>
        {entries.map((entry) => (
          <CardDescriptionSingleTitle
            key={entry.title}
            title={entry.title}
            icon={entry.icon}
            imageUrl={entry.imageUrl}
            onTap={() => open(entry)}
          />
        ))}
      </div>
    </section>
  );
}
