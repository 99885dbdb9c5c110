/*
 * Draws a small map from coordinates in the code and serves it as one style document with its
 * geometry inside. Lagoon, ocean, forest and roads are written out by hand, while outlines,
 * streets and parks are worked out for each district through within, which turns them all by the
 * same angle. STYLE is built once, when the module loads, and each request gets that same object
 * as JSON.
 */
import { site } from '../../kit/sites';
import { DISTRICTS, type District, REACH, scattered } from './places';

/** The settings that lead to this map. */
export const SANDBOX_MAP = {
  map_style_url: 'http://map.localhost/style.json',
  map_origins: ['http://map.localhost:*'],
};

/**
 * On the map a point is longitude first, then latitude, the order of GeoJSON.
 */
type Line = number[][];

/** "lon,lat lon,lat …" */
const line = (points: string): Line => points.split(' ').map((point) => point.split(',').map(Number));

/** Cuts the corners of a closed line, again and again. */
function rounded(ring: Line, times = 3): Line {
  // GeoJSON wants a ring to end on its first point, so that point is repeated once the cutting is
  // done.
  if (!times) return [...ring, ...ring.slice(0, 1)];
  // Each side gives way to two points, at a quarter and three quarters of its length, and the old
  // corners go. The points double each time: a square has 4, 8, 16, then 32, and 33 once closed.
  const cut = ring.flatMap((from, index) => {
    // The last point is joined to the first, so a ring has to come in open, without its first
    // point repeated.
    const to = ring[(index + 1) % ring.length] ?? from;
    return [0.25, 0.75].map((share) => from.map((value, axis) => value + share * ((to[axis] ?? 0) - value)));
  });
  return rounded(cut, times - 1);
}

const LAGOON = line(
  '-4.25,5.31 -4.12,5.318 -4.06,5.316 -4.037,5.318 -4.036,5.345 -4.031,5.345 -4.031,5.315 -4.01,5.314 -4.008,5.336 ' +
    '-4.003,5.336 -3.998,5.322 -3.97,5.327 -3.93,5.325 -3.8,5.32 -3.8,5.29 -3.93,5.3 -3.95,5.311 -3.99,5.311 ' +
    '-4.022,5.309 -4.03,5.285 -4.07,5.28 -4.13,5.29 -4.25,5.285',
);
/**
 * Closed by hand, since it goes into the water without passing through rounded.
 */
const OCEAN = line('-8,4.3 -6.6,4.73 -5.2,5.12 -4.1,5.23 -3.9,5.245 -3,5.1 -3,3 -8,3 -8,4.3');
const FOREST = line('-4.08,5.365 -4.045,5.36 -4.037,5.39 -4.045,5.42 -4.075,5.41');

/**
 * Roads meet by sharing the very same point, and many of these points are the middles of
 * districts. When a district moves, its roads have to be moved here as well.
 */
const MAIN_ROADS = [
  '-3.93,5.262 -3.955,5.292 -3.983,5.295 -4.01,5.295 -4.018,5.308 -4.02,5.329 -4.024,5.356 -4.018,5.415',
  '-3.9,5.36 -3.962,5.356 -3.993,5.348 -4.024,5.356 -4.045,5.337 -4.072,5.338 -4.13,5.39 -4.82,5.9 -5.277,6.82',
  '-3.983,5.295 -3.981,5.33 -3.993,5.348 -3.995,5.39 -4.018,5.415',
  '-4.02,5.329 -4.012,5.342 -3.993,5.348',
  '-6.44,6.89 -5.277,6.82 -5.027,7.684 -5.629,9.458',
  '-4.072,5.338 -4.38,5.33 -5.6,5.2 -6.645,4.765',
].map(line);

/** A point of the district, from -1 to 1 along and across its streets, which run their own way in each. */
function within({ lat, lon }: District, along: number, across: number): number[] {
  // The angle lies between 0 and 1 radian and depends on the latitude alone, so two districts on
  // the same latitude have parallel streets.
  const [cos, sin] = [Math.cos(scattered(lat)), Math.sin(scattered(lat))];
  const reach = 1.2 * REACH;
  return [lon + reach * (along * cos - across * sin), lat + reach * (along * sin + across * cos)];
}

const streetsOf = (district: District): Line[] =>
  Array.from({ length: 17 }, (_, index) => (index - 8 + 0.5 * scattered(index + district.lon)) / 9).flatMap(
    (at) => {
      // Half the length of a chord in a circle of radius 1, so the streets end on a circle: at 0.6
      // from the middle they reach 0.8 each way. The positions stay between -0.89 and 0.95, which
      // keeps the root real.
      const end = Math.sqrt(1 - at * at);
      return [
        [within(district, at, -end), within(district, at, end)],
        [within(district, -end, at), within(district, end, at)],
      ];
    },
  );

const outlineOf = (district: District) =>
  rounded(line('-1,-1 1,-1 1,1 -1,1').map(([along = 0, across = 0]) => within(district, along, across)));

const parkOf = (district: District) =>
  rounded(
    line('.2,.25 .55,.25 .55,.5 .2,.5').map(([along = 0, across = 0]) => within(district, along, across)),
    1,
  );

const source = (data: object) => ({ type: 'geojson', data });
const areas = (rings: Line[]) => source({ type: 'MultiPolygon', coordinates: rings.map((ring) => [ring]) });
const lines = (coordinates: Line[]) => source({ type: 'MultiLineString', coordinates });

/**
 * The id names both the layer and its source, so it has to be a key of STYLE.sources.
 */
const fill = (id: string, colour: string) => ({
  id,
  source: id,
  type: 'fill',
  paint: { 'fill-color': colour },
});
/**
 * The width holds at zoom 14, with a third of it at zoom 10 and six times at 18: a road of 6 goes
 * from 2 to 36.
 */
const stroke = (id: string, colour: string, width: number) => ({
  id,
  source: id,
  type: 'line',
  layout: { 'line-join': 'round', 'line-cap': 'round' },
  paint: {
    'line-color': colour,
    'line-width': ['interpolate', ['exponential', 1.5], ['zoom'], 10, width / 3, 14, width, 18, 6 * width],
  },
});

/**
 * Later layers cover earlier ones: water hides the streets that run into it, and roads come after
 * water so that they cross it like bridges.
 */
const STYLE = {
  version: 8,
  sources: {
    districts: areas(DISTRICTS.map(outlineOf)),
    streets: lines(DISTRICTS.flatMap(streetsOf)),
    parks: areas([rounded(FOREST), ...DISTRICTS.map(parkOf)]),
    water: areas([rounded(LAGOON), OCEAN]),
    roads: lines(MAIN_ROADS),
    names: source({
      type: 'FeatureCollection',
      features: DISTRICTS.map(({ name, city, lat, lon }) => ({
        type: 'Feature',
        properties: { name: city === 'Abidjan' ? name : city },
        geometry: { type: 'Point', coordinates: [lon, lat] },
      })),
    }),
  },
  layers: [
    { id: 'land', type: 'background', paint: { 'background-color': '#eef0e4' } },
    fill('districts', '#e8e3da'),
    stroke('streets', '#fff', 2),
    fill('parks', '#c8e3b8'),
    fill('water', '#a9d3ea'),
    stroke('roads', '#f7cf87', 6),
    {
      id: 'names',
      source: 'names',
      type: 'symbol',
      layout: { 'text-field': ['get', 'name'], 'text-font': ['sans-serif'], 'text-size': 14 },
      paint: { 'text-color': '#55524c', 'text-halo-color': '#fff', 'text-halo-width': 1.5 },
    },
  ],
};

// The header lets a page from another origin fetch the style.
site('map', () => Response.json(STYLE, { headers: { 'access-control-allow-origin': '*' } }));
