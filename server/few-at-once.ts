import type { RequestListener } from 'node:http';
import type { Socket } from 'node:net';

/** Browsers and proxies wait for an answer before they ask again; its last byte may arrive before it counts as sent. */
const MOST_UNANSWERED = 8;

/**
 * Cuts off whoever asks for more on one connection: a few kilobytes could open thousands of files, and of connections
 * to the backend, at once.
 */
export function fewAtOnce(listener: RequestListener): RequestListener {
  const unanswered = new WeakMap<Socket, number>();
  const count = (socket: Socket, more: number) => {
    const sum = (unanswered.get(socket) ?? 0) + more;
    unanswered.set(socket, sum);
    return sum;
  };
  return (incoming, outgoing) => {
    const { socket } = incoming;
    if (count(socket, 1) > MOST_UNANSWERED) return void socket.destroy();
    outgoing.once('close', () => count(socket, -1));
    return listener(incoming, outgoing);
  };
}
