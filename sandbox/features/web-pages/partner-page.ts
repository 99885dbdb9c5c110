/*
 * Wraps a partner's content in a complete HTML page with its colour, language and response
 * headers. partnerPage builds the strict form, and framedPage takes that finished response and
 * removes the headers that forbid framing.
 */
import { isLanguage, type Language } from '../../kit/kit';
import { html } from '../../kit/sites';

export function languageOf({ url, headers }: Request): Language {
  // The lang parameter comes first, then the first two letters of the header: "en-GB,en;q=0.9"
  // gives "en". Since ?? skips only a missing parameter, an unsupported lang leads straight to
  // French without a look at the header.
  const asked = new URL(url).searchParams.get('lang') ?? headers.get('accept-language')?.slice(0, 2);
  return isLanguage(asked) ? asked : 'fr';
}

/**
 * The colours refer to --brand, which partnerPage defines just before this text, so one sheet
 * serves differently coloured partners.
 */
const STYLE = `
  * { box-sizing: border-box }
  body { margin: 0; font: 16px/1.45 system-ui, sans-serif; color: #1d2330; background: #f3f4f7 }
  header { padding: 16px 20px; font-size: 19px; font-weight: 700; color: #fff; background: var(--brand) }
  main { display: grid; gap: 16px; padding: 20px }
  h1, h2, h3, p { margin: 0 }
  h1 { font-size: 22px }
  h2, h3 { font-size: 16px }
  section, form { display: grid; gap: 12px; padding: 18px; border-radius: 14px; background: #fff; box-shadow: 0 1px 3px #0002 }
  label { display: grid; gap: 4px; font-size: 14px }
  input { inline-size: 100%; padding: 12px; border: 1px solid #858c9b; border-radius: 8px; font: 16px system-ui }
  button { padding: 14px; border: 0; border-radius: 10px; font: inherit; font-weight: 600; color: #fff; background: var(--brand) }
  progress { inline-size: 100%; accent-color: var(--brand) }
  a, strong { color: var(--brand) }
  strong { font-size: 28px }
  small { color: #565d6b }
  .row { display: flex; gap: 12px; align-items: baseline; justify-content: space-between }
  [role=alert] { color: #b3261e }`;

/** A page in a partner's own look. Like most, it lets nobody frame it and runs no script of others. */
export function partnerPage(
  brand: { name: string; colour: string },
  language: Language,
  content: string,
  status = 200,
) {
  const page = html(
    `<!doctype html><html lang="${language}" dir="${language === 'ar' ? 'rtl' : 'ltr'}"><meta charset="utf-8">
    <meta name="viewport" content="width=device-width"><title>${brand.name}</title>
    <style>:root { --brand: ${brand.colour} } ${STYLE}</style>
    <header aria-label="${brand.name}">${brand.name}</header>
    <main aria-label="${brand.name}">${content}</main></html>`,
    status,
  );
  page.headers.set('x-frame-options', 'DENY');
  // Scripts, images and other loads fall under 'none'. Inline styles need their exception because
  // the sheet stands in the page itself. Forms still post, as form-action doesn't fall back to
  // default-src.
  page.headers.set(
    'content-security-policy',
    "default-src 'none'; style-src 'unsafe-inline'; frame-ancestors 'none'",
  );
  return page;
}

/** The same for a page that is made to be shown inside the app. */
export function framedPage(...given: Parameters<typeof partnerPage>) {
  const page = partnerPage(...given);
  // Both headers must go, since each forbids framing by itself. Without the policy, its limits on
  // scripts and loads end as well.
  page.headers.delete('x-frame-options');
  page.headers.delete('content-security-policy');
  return page;
}
