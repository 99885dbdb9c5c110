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
