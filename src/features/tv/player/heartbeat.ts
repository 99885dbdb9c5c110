import { refusal } from '../platform/client';
import { reportAs } from '../platform/events';
import type { HeartbeatPlan } from './acquire';

const SHORTEST_INTERVAL = 5;
const TIMEOUT = 30_000;

type Options = {
  progress: () => { position: number; duration: number };
  /** A receiver has a stream of its own: the phone's must not count beside it. */
  isCasting: () => boolean;
  /** The platform wants the playback stopped, for the reason that it names. */
  onRefused: (status: string) => void;
};

/**
 * Tells the platform that this stream still runs, and where it stands, until what it returns is called. The gateway
 * signs each beat and checks its answer. A beat without an answer stops nothing: the network may be slow.
 */
export function startHeartbeat(plan: HeartbeatPlan, { progress, isCasting, onRefused }: Options): () => void {
  const { Url, SessionId, IntervalSeconds } = plan;
  let isOver = false;

  async function beat(State: 'playing' | 'closed'): Promise<void> {
    if (State === 'playing' && isCasting()) return;
    const { position, duration } = progress();
    const seconds = { ProgressSeconds: Math.trunc(position), DurationSeconds: Math.trunc(duration) };
    const answer: { Status?: string } | undefined = await fetch('/tv-heartbeat', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ Url, SessionId, State, ...seconds }),
      keepalive: true,
      signal: AbortSignal.timeout(TIMEOUT),
    })
      .then((response) => response.json())
      .catch(() => undefined);
    if (!answer?.Status) reportAs('Error sending cap ping request')(refusal('The heartbeat got no answer'));
    else if (answer.Status !== 'Ok' && !isOver) onRefused(answer.Status);
  }

  // A closed tab frees its place among the streams at once.
  const leave = ({ persisted }: PageTransitionEvent) => persisted || void beat('closed');
  addEventListener('pagehide', leave);
  const timer = setInterval(() => beat('playing'), 1000 * Math.max(SHORTEST_INTERVAL, IntervalSeconds));
  void beat('playing');
  return () => {
    isOver = true;
    clearInterval(timer);
    removeEventListener('pagehide', leave);
    void beat('closed');
  };
}
