import { Component, type ReactNode, startTransition, useEffect, useRef, useState } from 'react';
import { log } from '@/core/log';
import { whenNear } from '@/design/when-near';
import { isMap, type JsonMap } from '@/entities/codecs';
import styles from './organism-list.module.css';
import { kindOf, useOrganismView } from './organisms';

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
  const blocks = Object.entries(organisms).flatMap(([key, json]) => {
    const kind = isMap(json) ? kindOf(json, screenName) : undefined;
    return kind && isMap(json) ? [{ key, json, kind }] : [];
  });
  // The placeholders of those that come next stay where they are until then.
  const shown = blocks.slice(0, loading ? 2 * STEP : drawn + STEP);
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
      {!loading && drawn < blocks.length && (
        <RoomForMore
          key={drawn}
          blocks={blocks.length - shown.length}
          onNear={() => startTransition(() => setDrawn(drawn + STEP))}
        />
      )}
    </>
  );
}

function RoomForMore({ blocks, onNear }: { blocks: number; onNear: () => void }) {
  const room = useRef<HTMLDivElement>(null);
  const latest = useRef(onNear);
  latest.current = onNear;
  useEffect(() => (room.current ? whenNear(room.current, () => latest.current()) : undefined), []);
  return <div ref={room} style={{ blockSize: `calc(${blocks * 180} * var(--h))` }} />;
}
