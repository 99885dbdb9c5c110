/** Notes for the script in "index.html" whether the next start leads to a customer's home page. */
export function expectHome(isExpected: boolean): void {
  try {
    if (isExpected) localStorage.setItem('hasShownHome', 'true');
    else localStorage.removeItem('hasShownHome');
  } catch {
    // The home page comes a little later.
  }
}
