import { useEffect, useRef } from 'react';
import { trackEvent } from '@/core/track-event';
import type { Track } from '@/entities/destination';

/** Tells analytics once that a block was seen, however often its page loads it again. */
export function useTrackOnce(event: Track | undefined): void {
  const isTracked = useRef(false);
  useEffect(() => {
    if (isTracked.current || event?.eventName === undefined) return;
    isTracked.current = true;
    trackEvent(event);
  }, [event]);
}
