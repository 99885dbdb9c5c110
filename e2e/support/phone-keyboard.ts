import type { Page } from '@playwright/test';

/** A phone's own keyboard. It has no keys: it writes a word into the field, and changes it until it is finished. */
export async function phoneKeyboard(page: Page) {
  const keyboard = await page.context().newCDPSession(page);
  return {
    /** What the open word is now. At first it may take the place of a part of the field's text. */
    async compose(text: string, [replacementStart, replacementEnd]: [start?: number, end?: number] = []) {
      const end = { selectionStart: text.length, selectionEnd: text.length };
      await keyboard.send('Input.imeSetComposition', { text, ...end, replacementStart, replacementEnd });
    },
    finish: (text: string) => keyboard.send('Input.insertText', { text }),
  };
}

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
