import type { Page } from '@playwright/test';

type Receiver = { urls: string[]; heard: unknown[]; isOn: boolean; say(status: object): void };
declare const receiver: Receiver;

/** Puts a television named "Salon" in reach. Call it before the app is opened. */
export async function fakeReceiver(page: Page) {
  await page.addInitScript(() => {
    const OWN = 'urn:x-cast:example.video';
    let connection = new EventTarget();
    const post = (type: string, message: object) =>
      connection.dispatchEvent(new MessageEvent('message', { data: JSON.stringify({ type, message }) }));
    const receiver: Receiver = {
      urls: [],
      heard: [],
      isOn: false,
      say: (status) => post('app_message', { namespaceName: OWN, message: JSON.stringify(status) }),
    };
    const namespaces = [{ name: 'urn:x-cast:com.google.cast.media' }, { name: OWN }];

    function send(text: string) {
      const { type, message } = JSON.parse(text);
      if (type === 'client_connect') {
        post('new_session', { sessionId: 'one', namespaces, receiver: { friendlyName: 'Salon' } });
      } else if (message.sessionId === 'one' && message.namespaceName === OWN) {
        receiver.heard.push(message.message);
      }
    }
    function terminate() {
      receiver.isOn = false;
      connection.dispatchEvent(new Event('terminate'));
    }
    function request(urls: string[]) {
      return {
        getAvailability: async () => Object.assign(new EventTarget(), { value: true }),
        async start() {
          Object.assign(receiver, { urls, isOn: true });
          connection = Object.assign(new EventTarget(), { state: 'connected', send, terminate });
          return connection;
        },
      };
    }
    Object.assign(window, { receiver, PresentationRequest: request });
  });
  return {
    launched: () => page.evaluate(() => (receiver.isOn ? receiver.urls[0]?.split('?')[0] : undefined)),
    heard: () => page.evaluate(() => receiver.heard),
    say: (status: object) => page.evaluate((status) => receiver.say(status), status),
  };
}
