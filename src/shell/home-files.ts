const MARK = 'hasShownHome';

/** Notes whether the next start leads to a customer's home page. */
export function expectHome(isExpected: boolean): void {
  try {
    if (isExpected) localStorage.setItem(MARK, 'true');
    else localStorage.removeItem(MARK);
  } catch {
    // The home page comes a little later.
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
