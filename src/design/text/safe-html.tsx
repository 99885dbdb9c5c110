import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { log } from '@/core/log';
import { openLink } from '@/core/open-link';
import { plainText } from '@/core/text';
import { useDark } from '../foundation/theme';
import { withNumbersInOrder } from './readable';
import styles from './safe-html.module.css';

const LINK = /^(#|(https?|tel|mailto):)/i;

type Sanitize = (html: string, isDark: boolean) => DocumentFragment;
let sanitize: Sanitize | undefined;

async function loadSanitizer(): Promise<Sanitize> {
  const { default: purify } = await import('dompurify');
  const clean: Sanitize = (html, isDark) => {
    const fragment =
      purify.sanitize(html, {
        USE_PROFILES: { html: true },
        FORBID_TAGS: [
          'style',
          'form',
          'input',
          'button',
          'select',
          'textarea',
          'dialog',
          'audio',
          'video',
          'area',
        ],
        RETURN_DOM_FRAGMENT: true,
      }) ?? new DocumentFragment();
    for (const image of fragment.querySelectorAll('img:not([alt])')) image.setAttribute('alt', '');
    for (const link of fragment.querySelectorAll('a')) {
      if (!LINK.test(link.getAttribute('href') ?? '')) link.removeAttribute('href');
    }
    for (const element of fragment.querySelectorAll<HTMLElement>('[style], [color], [bgcolor], [nowrap]')) {
      const { style } = element;
      if (style.whiteSpace === 'nowrap') style.whiteSpace = '';
      element.removeAttribute('nowrap');
      // Colours are chosen for white paper.
      if (!isDark) continue;
      for (const ink of ['color', 'background', 'background-color']) style.removeProperty(ink);
      for (const ink of ['color', 'bgcolor']) element.removeAttribute(ink);
    }
    const texts = document.createTreeWalker(fragment, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      texts.currentNode.nodeValue = withNumbersInOrder(texts.currentNode.nodeValue ?? '');
    }
    return fragment;
  };
  sanitize = clean;
  return clean;
}

type Props = {
  html: string | null | undefined;
  /** Longer texts end in an ellipsis. */
  maxLines?: number;
};

/**
 * A server's HTML: its form, but none of its code. Links open outside the app, or lead to another place of the text.
 * Until that is loaded, its text.
 */
export function SafeHtml({ html, maxLines }: Props) {
  const element = useRef<HTMLDivElement>(null);
  const [clean, setClean] = useState(() => sanitize);
  const isDark = useDark();
  const text = html ?? '';
  const isPlain = !text.includes('<');

  const follow = (address: string) => {
    if (!address.startsWith('#')) return void openLink(address);
    const name = CSS.escape(decodeURIComponent(address.slice(1)));
    element.current?.querySelector(`[id="${name}"], [name="${name}"]`)?.scrollIntoView();
  };

  useEffect(() => {
    if (clean) return;
    loadSanitizer().then(
      (loaded) => setClean(() => loaded),
      (error) => log.error('SafeHtml', error),
    );
  }, [clean]);

  useLayoutEffect(() => {
    element.current?.replaceChildren(clean ? clean(text, isDark) : withNumbersInOrder(plainText(text)));
  }, [clean, text, isDark]);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the links inside are what is clicked
    // biome-ignore lint/a11y/useKeyWithClickEvents: a key on a link clicks it
    <div
      ref={element}
      dir="auto"
      className={`${styles.html} ${isPlain ? styles.plain : ''} ${maxLines ? styles.clamped : ''}`}
      style={{ WebkitLineClamp: maxLines }}
      onClick={(event) => {
        const link = (event.target as Element).closest('a[href]');
        if (!link) return;
        event.preventDefault();
        follow(link.getAttribute('href') ?? '');
      }}
    />
  );
}
