import { isGuest } from '@/app-state/access';
import { useSession } from '@/app-state/use-session';
import { track } from '@/core/analytics';
import { CardDescriptionSingleTitle } from '@/design/cards/card-description-single-title';
import { BasicText } from '@/design/text/text';
import { navigate, navigateByName } from '@/navigation/navigate';
import { registeredRoutes } from '@/navigation/routes';
import styles from './cards.module.css';

export interface Entry {
  title: string;
  /** The name of a drawn picture. */
  icon: string;
  /** The page that it opens. An entry shows only once the app has its page. */
  path?: string;
  /** In place of opening `path`. */
  onTap?: () => void;
  /** Guests are asked to sign in first. */
  isForCustomers?: boolean;
  /** What the collector calls a tap on it. */
  event?: string;
  properties?: Record<string, string>;
}

type Props = {
  title?: string;
  /** What the collector calls the list. */
  name: string;
  entries: Entry[];
};

/** Cards that each lead somewhere. */
export function EntryList({ title, name, entries }: Props) {
  const guest = useSession(isGuest);
  const open = ({ path = '', onTap, isForCustomers, event, properties }: Entry) => {
    const organism = { organism_title: name, organism_type: 'org_card_description_datapass' };
    if (event) track(event, { ...organism, ...properties });
    if (isForCustomers && guest) navigate('/AccessModeBottomSheetPagePath', { mode: 'GUEST', enable: false });
    else if (onTap) onTap();
    else navigateByName(path);
  };
  const leading = entries.filter(({ path }) => !path || path in registeredRoutes());
  if (!leading.length) return null;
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
        {leading.map((entry) => (
          <CardDescriptionSingleTitle
            key={entry.title}
            title={entry.title}
            icon={entry.icon}
            onTap={() => open(entry)}
          />
        ))}
      </div>
    </section>
  );
}
