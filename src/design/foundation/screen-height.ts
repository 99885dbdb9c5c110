/**
 * Sizes follow the height of the screen. The keyboard takes from the page's height, not from the screen's:
 * while somebody types, nothing may shrink.
 */
export function followScreenHeight(): void {
  let width = 0;
  const measure = () => {
    const typing = document.activeElement?.matches('input, textarea, [contenteditable]');
    if (typing && innerWidth === width) return;
    width = innerWidth;
    document.documentElement.style.setProperty('--screen-height', `${innerHeight}px`);
  };
  measure();
  addEventListener('resize', measure);
}
