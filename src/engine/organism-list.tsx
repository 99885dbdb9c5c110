import { Component, type ReactNode, startTransition, useEffect, useRef, useState } from 'react';
import { log } from '@/core/log';
import { whenNear } from '@/design/foundation/when-near';
import type { JsonMap } from '@/entities/codecs';
import styles from './organism-list.module.css';
import { kindOf, type OrganismKind, useOrganismView } from './organisms';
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

function Block({ json, screenName }: { json: JsonMap; screenName?: string }) {
  const name = String(json.organismName);
  const View = useOrganismView(name);
  if (!View) return <Skeleton json={json} />;
  return (
    <Alone name={name}>
      <View json={json} screenName={screenName} />
    </Alone>
  );
}

function Skeleton({ json }: { json: JsonMap }) {
  const View = kindOf(json)?.skeleton;
  const title = json.sectionTitle;
  return View ? <View sectionTitle={typeof title === 'string' ? title : undefined} /> : null;
}

/** As many blocks are read and drawn at a time: the first ones at once, the others before the customer gets there. */
const STEP = 2;

interface Props {
  organisms?: JsonMap;
  screenName?: string;
  /** Draw each block's placeholder instead of the block. */
  loading?: boolean;
}

/** The blocks of a page in the server's order. What isn't a block, or of no known kind, takes no room. */
export function OrganismList({ organisms = {}, screenName, loading }: Props) {
  const [drawn, setDrawn] = useState(STEP);
  // The placeholders of those that come next stay where they are until then.
  const { shown, further } = firstBlocks(organisms, (loading ? STEP : drawn) + STEP, screenName);
  return (
    <>
      {shown.map(({ key, json, kind }, index) => (
        <div key={key} className={styles[kind.section ?? 'block']} data-still={index >= drawn || undefined}>
          {loading || index >= drawn ? (
            <Skeleton json={json} />
          ) : (
            <Block json={json} screenName={screenName} />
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
    </>
  );
}

function firstBlocks(organisms: JsonMap, count: number, screenName?: string) {
  const keys = Object.keys(organisms);
  const shown: { key: string; json: JsonMap; kind: OrganismKind }[] = [];
  let further = keys.length;
  for (const key of keys) {
    if (shown.length === count) break;
    further--;
    const json = readBlock(organisms[key]);
    const kind = json && kindOf(json, screenName);
    if (kind) shown.push({ key, json, kind });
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
