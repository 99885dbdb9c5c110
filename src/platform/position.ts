export type Point = { lat: number; lon: number };

const METRES_PER_DEGREE = 111_195;

/** Takes the earth for flat, which is near enough within a country. */
export function metresBetween(one: Point, other: Point): number {
  const east = (one.lon - other.lon) * Math.cos((one.lat * Math.PI) / 180);
  return METRES_PER_DEGREE * Math.hypot(east, one.lat - other.lat);
}

/**
 * Tells the phone's position, and again after each move of at least `metres`, until the answer is called.
 * Where location is switched off, most phones refuse; others only say, as they also do indoors, that they find none.
 */
export function watchPosition(
  metres: number,
  onPosition: (position: Point) => void,
  onUnavailable: (isRefused: boolean) => void,
): () => void {
  let last: Point | undefined;
  const watch = navigator.geolocation.watchPosition(
    ({ coords }) => {
      const position = { lat: coords.latitude, lon: coords.longitude };
      if (last && metresBetween(last, position) < metres) return;
      last = position;
      onPosition(position);
    },
    ({ code, PERMISSION_DENIED }) => onUnavailable(code === PERMISSION_DENIED),
    { enableHighAccuracy: true },
  );
  return () => navigator.geolocation.clearWatch(watch);
}
