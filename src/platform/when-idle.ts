/** Does this once the phone has nothing better to do. Safari doesn't tell when that is. */
export function whenIdle(work: () => void): () => void {
  if (!('requestIdleCallback' in window)) {
    const later = setTimeout(work, 300);
    return () => clearTimeout(later);
  }
  const idle = requestIdleCallback(work);
  return () => cancelIdleCallback(idle);
}
