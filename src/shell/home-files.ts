const MARK = 'hasShownHome';

/** Notes whether the next start leads to a customer's home page. */
export const expectHome = (isExpected: boolean) => note(MARK, isExpected);

/** Notes whether it leads to the page that asks for a code: the document then shows no welcome page before. */
export const expectCodePage = (isExpected: boolean) => note('awaitsCode', isExpected);

function note(mark: string, isTrue: boolean): void {
  try {
    if (isTrue) localStorage.setItem(mark, 'true');
    else localStorage.removeItem(mark);
  } catch {
    // The page comes a little later.
  }
}

// The session is known only once the store is read: the network would idle until then. Asked for any sooner, these
// files would hold up the first script.
try {
  const files = document.querySelector<HTMLTemplateElement>('#home-files');
  if (files && localStorage.getItem(MARK)) document.head.append(files.content);
} catch {
  // The start tells the customer of a browser that keeps nothing.
}
