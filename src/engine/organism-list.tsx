import { Component, type ReactNode, startTransition, useEffect, useRef, useState } from 'react';
import { log } from '@/core/log';
import { BasicButton } from '@/design/buttons/button';
import { useDark } from '@/design/foundation/theme';
import { whenNear } from '@/design/foundation/when-near';
import { isMap, type JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { signalsSoFar } from '@/navigation/refresh';
import styles from './organism-list.module.css';
import { kindOf, ListedSince, type OrganismKind, type OrganismProps, useOrganismView } from './organisms';
import { readBlock } from './unread-block';

/** A block that breaks while it is drawn takes only itself away. */
class Alone extends Component<{ name: string; children: ReactNode }, { broken: boolean }> {
  override state = { broken: false };

  static getDerivedStateFromError() {
    return { broken: true };
  }

  override componentDidCatch(error: unknown) {
    log.error(`organism ${this.props.name}`, error);
  }

  override render() {
    return this.state.broken ? null : this.props.children;
  }
}

function Block({ json, screenName, own }: OrganismProps & { own?: OwnViews[string] }) {
  const name = String(json.organismName);
  const { View, retry } = useOrganismView(name);
  // Blocks choose their pictures by the theme.
  useDark();
  if (!own && retry) {
    return (
      <div className={styles.missing}>
        <BasicButton buttonType="outlined" label={S.label_btn_try_again} onPressed={retry} />
      </div>
    );
  }
  if (!own && !View) return <Skeleton json={json} />;
  return (
    <Alone name={name}>
      {own ? (
        <OwnBlock view={own} json={json} screenName={screenName} />
      ) : (
        View && <View json={json} screenName={screenName} />
      )}
    </Alone>
  );
}

/** By the name of their kind. They are called, not mounted: written in place, they keep what is typed in them. */
export type OwnViews = Record<string, (props: OrganismProps) => ReactNode>;

const ownViewOf = ({ organismName }: JsonMap, views: OwnViews = {}) =>
  Object.hasOwn(views, String(organismName)) ? views[String(organismName)] : undefined;

const OwnBlock = ({ view, ...props }: OrganismProps & { view: OwnViews[string] }) => view(props);

function Skeleton({ json }: { json: JsonMap }) {
  const View = kindOf(json)?.skeleton;
  const title = isMap(json.sectionTitle) ? json.sectionTitle.text : json.sectionTitle;
  return View ? <View sectionTitle={typeof title === 'string' ? title : undefined} /> : null;
}

/** As many blocks are read and drawn at a time: the first ones at once, the others before the customer gets there. */
const STEP = 2;

export interface OrganismListProps {
  organisms?: JsonMap;
  screenName?: string;
  /** Draw each block's placeholder instead of the block. */
  loading?: boolean;
  /** The page's own view of a kind, where only the page knows what follows from the block. */
  views?: OwnViews;
  /** Leaves out the blocks that `views` doesn't name. */
  only?: 'views';
}

/** The blocks of a page in the server's order. What isn't a block, or of no known kind, takes no room. */
export function OrganismList(props: OrganismListProps) {
  const { screenName, loading, views } = props;
  const [drawn, setDrawn] = useState(STEP);
  const [since, setSince] = useState(signalsSoFar);
  // The data that follows placeholders is newer than the signals before them.
  useEffect(() => {
    if (loading) setSince(signalsSoFar());
  }, [loading]);
  // The placeholders of those that come next stay where they are until then.
  const { shown, further } = firstBlocks(props, (loading ? STEP : drawn) + STEP);
  return (
    <ListedSince value={since}>
      {shown.map(({ key, json, kind }, index) => (
        <div key={key} className={styles[kind.section ?? 'block']} data-still={index >= drawn || undefined}>
          {loading || index >= drawn ? (
            <Skeleton json={json} />
          ) : (
            <Block json={json} screenName={screenName} own={ownViewOf(json, views)} />
          )}
        </div>
      ))}
      {!loading && drawn < shown.length && (
        <RoomForMore
          key={drawn}
          blocks={further}
          onNear={() => startTransition(() => setDrawn(drawn + STEP))}
        />
      )}
    </ListedSince>
  );
}

function firstBlocks({ organisms = {}, screenName, loading, views, only }: OrganismListProps, count: number) {
  const keys = Object.keys(organisms);
  const shown: { key: string; json: JsonMap; kind: OrganismKind }[] = [];
  let further = keys.length;
  for (const key of keys) {
    if (shown.length === count) break;
    further--;
    const json = readBlock(organisms[key]);
    if (!json) continue;
    const kind = kindOf(json, screenName);
    const isShown = loading ? kind : ownViewOf(json, views) || (!only && kind?.view);
    if (isShown) shown.push({ key, json, kind: kind ?? {} });
  }
  return { shown, further };
}

function RoomForMore({ blocks, onNear }: { blocks: number; onNear: () => void }) {
  const room = useRef<HTMLDivElement>(null);
  const latest = useRef(onNear);
  latest.current = onNear;
  useEffect(() => (room.current ? whenNear(room.current, () => latest.current()) : undefined), []);
  return <div ref={room} style={{ blockSize: `calc(${blocks * 180} * var(--h))` }} />;
}
