import type { BrowserContext } from '@playwright/test';

/**
 * Messages would go by themselves before a busy machine looks for them. So each is held, as by whoever reads it slowly,
 * until the next tap, or for 10 seconds: what lies below it may be what is tapped next.
 */
export const holdMessages = (context: BrowserContext) =>
  context.addInitScript(() => {
    let last: Element | null = null;
    new MutationObserver(() => {
      const message = document.querySelector('#root > [role=alert]');
      if (message === last) return;
      last = message;
      message?.dispatchEvent(new FocusEvent('focusin', { bubbles: true }));
      setTimeout(() => message?.dispatchEvent(new FocusEvent('focusout', { bubbles: true })), 10_000);
    }).observe(document, { childList: true, subtree: true });
  });
