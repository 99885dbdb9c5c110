import type { RequestListener } from 'node:http';
import type { Socket } from 'node:net';

/**
 * Browsers and proxies wait for an answer before they ask again on the same connection. Whoever doesn't is cut off: a
 * few kilobytes could ask for thousands of files, and of connections to the backend, at once.
 */
export function oneAtATime(listener: RequestListener): RequestListener {
  const unanswered = new Set<Socket>();
  return (incoming, outgoing) => {
    const { socket } = incoming;
    if (unanswered.has(socket)) return void socket.destroy();
    unanswered.add(socket);
    outgoing.once('close', () => unanswered.delete(socket));
    return listener(incoming, outgoing);
  };
}
