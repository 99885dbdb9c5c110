import { Component, type ReactNode, useEffect, useRef, useState } from 'react';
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
  return View ? <View json={json} screenName={screenName} /> : <Skeleton json={json} />;
}

function Skeleton({ json }: { json: JsonMap }) {
  const View = kindOf(json)?.skeleton;
  const title = json.sectionTitle;
  return View ? <View sectionTitle={typeof title === 'string' ? title : undefined} /> : null;
}

/** How many blocks are read and drawn at once; those after them wait until they come near the screen. */
const AT_ONCE = 6;

function WhenNear({ at, children }: { at: number; children: ReactNode }) {
  const place = useRef<HTMLDivElement>(null);
  const [near, setNear] = useState(at < AT_ONCE);
  useEffect(() => {
    if (!near && place.current) return whenNear(place.current, () => setNear(true));
  }, [near]);
  return near ? children : <div ref={place} className={styles.far} />;
}

interface Props {
  organisms?: JsonMap;
  screenName?: string;
  /** Draw each block's placeholder instead of the block. */
  loading?: boolean;
}

/** The blocks of a page in the server's order. What isn't a block, or of no known kind, takes no room. */
export function OrganismList({ organisms = {}, screenName, loading }: Props) {
  return Object.entries(organisms).map(([key, json], index) => {
    const kind = isMap(json) ? kindOf(json, screenName) : undefined;
    if (!kind || !isMap(json)) return null;
    return (
      <div key={key} className={styles[kind.section ?? 'block']}>
        <Alone name={String(json.organismName)}>
          {loading ? (
            index < AT_ONCE && <Skeleton json={json} />
          ) : (
            <WhenNear at={index}>
              <Block json={json} screenName={screenName} />
            </WhenNear>
          )}
        </Alone>
      </div>
    );
  });
}
