const reached = new WeakMap<Element, () => void>();
const observers = new WeakMap<Element, IntersectionObserver>();

function observe(scroller: Element): IntersectionObserver {
  const observer = new IntersectionObserver(
    (entries) => {
      for (const { isIntersecting, target } of entries) {
        if (!isIntersecting) continue;
        observer.unobserve(target);
        reached.get(target)?.();
      }
    },
    { root: scroller, rootMargin: '100%' },
  );
  observers.set(scroller, observer);
  return observer;
}

/**
 * Calls `reach` once, when the element is less than a screen away from being seen. The observer's root is what scrolls: a
 * margin around the window would end where the page is cut off.
 */
export function whenNear(element: Element, reach: () => void): () => void {
  const scroller = element.closest('[data-scrolls]') ?? document.documentElement;
  const observer = observers.get(scroller) ?? observe(scroller);
  reached.set(element, reach);
  observer.observe(element);
  return () => observer.unobserve(element);
}
