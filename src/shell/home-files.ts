const MARK = 'hasShownHome';

/** From now on this phone asks for the home page's files as soon as the first script runs. */
export function expectHome(): void {
  try {
    localStorage.setItem(MARK, 'true');
  } catch {
    // They come a little later.
  }
}

// The session is known only once the whole script has run and the store is read: the network would idle until then.
try {
  const files = document.querySelector<HTMLTemplateElement>('#home-files');
  if (files && localStorage.getItem(MARK)) document.head.append(files.content);
} catch {
  // The start tells the customer of a browser that keeps nothing.
}
