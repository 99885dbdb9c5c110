import { isMap } from '@/core/parse-json';

// Chrome reaches Cast receivers through the Presentation API: an address "cast:<application id>" makes it look
// for them, offer them in its own dialog, and launch that application on the chosen one.

type Connection = EventTarget & { state: string; send(message: string): void; terminate(): void };
type Presentation = {
  getAvailability(): Promise<EventTarget & { value: boolean }>;
  start(): Promise<Connection>;
};

/** The receiver's application, spoken to on its own namespace. */
export type CastChannel = { deviceName: string; send(message: object): void; stop(): void };

type Listeners = { onMessage(message: unknown): void; onEnd(): void };

const STANDARD_NAMESPACES = 'urn:x-cast:com.google.';
const LAUNCH_TIMEOUT = 30_000;
const clientId = String(Date.now());

function presentationOf(appId: string): Presentation | undefined {
  const { PresentationRequest } = window as { PresentationRequest?: new (urls: string[]) => Presentation };
  try {
    return PresentationRequest && new PresentationRequest([`cast:${appId}?clientId=${clientId}`]);
  } catch {
    return undefined;
  }
}

/** Tells whether a receiver is in reach, until the signal ends it. A browser that can't cast tells nothing. */
export async function watchReceivers(
  appId: string,
  tell: (isAvailable: boolean) => void,
  signal: AbortSignal,
) {
  const presentation = presentationOf(appId);
  if (!presentation) return;
  const availability = await presentation.getAvailability().catch(() => undefined);
  // A phone that doesn't search in the background does so once its dialog is open.
  tell(availability?.value ?? true);
  availability?.addEventListener('change', () => tell(availability.value), { signal });
}

function parsed(text: unknown): Record<string, unknown> {
  try {
    const value = typeof text === 'string' ? JSON.parse(text) : text;
    return isMap(value) ? value : {};
  } catch {
    return {};
  }
}

type Session = { sessionId: string; namespaces?: { name: string }[]; receiver?: { friendlyName?: string } };

/** Call it in a tap. It gives nothing when the customer chooses no receiver, and rejects when the launch fails. */
export async function launchOnReceiver(
  appId: string,
  listeners: Listeners,
): Promise<CastChannel | undefined> {
  const connection = await presentationOf(appId)
    ?.start()
    .catch((error: DOMException) => {
      if (!['NotAllowedError', 'AbortError', 'NotFoundError'].includes(error.name)) throw error;
    });
  if (!connection) return undefined;

  let sequenceNumber = 0;
  const post = (type: string, message: unknown) =>
    connection.send(JSON.stringify({ type, message, clientId, sequenceNumber: sequenceNumber++ }));
  const greet = () => post('client_connect', clientId);

  const session = await new Promise<Session>((resolve, reject) => {
    setTimeout(() => reject(new Error('The receiver gave no answer')), LAUNCH_TIMEOUT);
    connection.addEventListener('message', (event) => {
      const { type, message } = parsed((event as MessageEvent).data);
      if (type === 'new_session') resolve(message as Session);
      if (type === 'app_message') listeners.onMessage(parsed(parsed(message).message));
    });
    for (const name of ['close', 'terminate']) {
      connection.addEventListener(name, () => {
        reject(new Error('The receiver has left'));
        listeners.onEnd();
      });
    }
    if (connection.state === 'connected') greet();
    else connection.addEventListener('connect', greet);
  }).catch((error) => {
    connection.terminate();
    throw error;
  });

  const { sessionId, namespaces, receiver } = session;
  const namespaceName = namespaces?.find(({ name }) => !name.startsWith(STANDARD_NAMESPACES))?.name;
  return {
    deviceName: receiver?.friendlyName ?? 'TV',
    send: (message) => post('app_message', { sessionId, namespaceName, message }),
    stop: () => connection.terminate(),
  };
}
