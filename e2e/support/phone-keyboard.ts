import type { Locator, Page } from '@playwright/test';

/** A phone's own keyboard. It has no keys: it writes a word into the field, and changes it until it is finished. */
export async function phoneKeyboard(page: Page) {
  const keyboard = await page.context().newCDPSession(page);
  /** The page hears of a key with each change, but not of which. */
  const withKey = async (change: () => Promise<unknown>) => {
    const key = { key: 'Unidentified', windowsVirtualKeyCode: 229 };
    await keyboard.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', ...key });
    await change();
    await keyboard.send('Input.dispatchKeyEvent', { type: 'keyUp', ...key });
  };
  return {
    /** What the open word is now. At first it may take the place of a part of the field's text. */
    async compose(text: string, [replacementStart, replacementEnd]: [start?: number, end?: number] = []) {
      const end = { selectionStart: text.length, selectionEnd: text.length };
      const word = { text, ...end, replacementStart, replacementEnd };
      await withKey(() => keyboard.send('Input.imeSetComposition', word));
    },
    finish: (text: string) => withKey(() => keyboard.send('Input.insertText', { text })),
  };
}

/** Makes a Safari of the browser: its keyboard lies over the page. The answer opens it, and leaves this much in sight. */
export async function keyboardOverPage(page: Page) {
  await page.addInitScript(() => Reflect.deleteProperty(Navigator.prototype, 'virtualKeyboard'));
  return (height: number) =>
    page.evaluate((value) => {
      Object.defineProperty(visualViewport, 'height', { value, configurable: true });
      visualViewport?.dispatchEvent(new Event('resize'));
    }, height);
}

/** A tap in Safari takes the focus from the field, and then presses only what still lies under the finger. */
export const tapInSafari = (button: Locator) =>
  button.evaluate((element: HTMLElement) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    (document.activeElement as HTMLElement).blur();
    if (element.contains(document.elementFromPoint(x + width / 2, y + height / 2))) element.click();
  });

type PhoneKeyboard = Awaited<ReturnType<typeof phoneKeyboard>>;

async function composeAll({ compose }: PhoneKeyboard, text: string) {
  for (let length = 1; length <= text.length; length += 1) await compose(text.slice(0, length));
}

/** How each kind of keyboard writes a text. */
export const KEYBOARDS: Record<string, (keyboard: PhoneKeyboard, text: string) => Promise<unknown>> = {
  async 'finishes each character'({ compose, finish }, text) {
    for (const character of text) {
      await compose(character);
      await finish(character);
    }
  },
  async 'finishes the whole'(keyboard, text) {
    await composeAll(keyboard, text);
    await keyboard.finish(text);
  },
  'finishes when the field is left': composeAll,
};
