/** Whether the phone's keyboard takes a part of the screen. */
export function isKeyboardOpen(): boolean {
  const { height = innerHeight, scale = 1 } = window.visualViewport ?? {};
  const screenHeight = Number.parseFloat(document.documentElement.style.getPropertyValue('--screen-height'));
  return height * scale < screenHeight * 0.8;
}

export function hideKeyboard(): void {
  const field = document.activeElement;
  if (field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement) field.blur();
}

/** With less in sight, the bar and the buttons would leave the field no room. */
const LOWEST_PAGE = 200;

/**
 * Safari lays its keyboard over the page, and moves the page up until the field is seen: the buttons at the foot lie
 * below. Here the page ends above it, for as long as somebody types: Safari doesn't always tell that it has closed.
 */
export function endPageAboveKeyboard(): void {
  const { visualViewport: seen } = window;
  if (!seen) return;
  let height = '';
  const adapt = () => {
    const field = document.activeElement;
    const isTyping = field?.matches(':read-write');
    // Whoever has zoomed in moves the page by hand.
    if (isTyping && seen.scale > 1.01) return;
    const before = height;
    height = isTyping && isKeyboardOpen() && seen.height > LOWEST_PAGE ? `${seen.height}px` : '';
    if (height) scrollTo(0, 0);
    if (height === before) return;
    document.body.style.blockSize = height;
    if (height) field?.scrollIntoView({ block: 'nearest' });
  };
  // A tap takes the focus from the field before it presses the button, which mustn't move away in between.
  const adaptAfterTap = () => setTimeout(adapt);
  seen.addEventListener('resize', adapt);
  seen.addEventListener('scroll', adapt);
  document.addEventListener('focusin', adaptAfterTap);
  document.addEventListener('focusout', adaptAfterTap);
  adapt();
}
