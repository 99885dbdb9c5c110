/**
 * Calls `start` each time the element comes into sight, and what that gives when it leaves: scrolled away, under
 * another page, or with the whole app in the background.
 */
export function whileSeen(element: Element, start: () => () => void): () => void {
  let stop: (() => void) | undefined;
  let isOnPage = false;
  const follow = () => {
    const isSeen = isOnPage && document.visibilityState === 'visible';
    if (isSeen) stop ??= start();
    else {
      stop?.();
      stop = undefined;
    }
  };
  const observer = new IntersectionObserver((changes) => {
    isOnPage = changes.at(-1)?.isIntersecting === true;
    follow();
  });
  observer.observe(element);
  document.addEventListener('visibilitychange', follow);
  return () => {
    observer.disconnect();
    document.removeEventListener('visibilitychange', follow);
    stop?.();
  };
}
