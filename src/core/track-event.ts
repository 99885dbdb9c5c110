import { track } from './analytics';

/** Tells the event that the server wants to hear of, if there is one. */
export function trackEvent(event: { eventName?: string; properties?: Record<string, unknown> } | undefined) {
  if (event) track(event.eventName ?? '', event.properties);
}
