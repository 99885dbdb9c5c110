import type { Point } from '@/platform/position';

export interface District extends Point {
  name: string;
  city: string;
}

const of = (city: string, ...districts: [name: string, lat: number, lon: number][]): District[] =>
  districts.map(([name, lat, lon]) => ({ name, city, lat, lon }));

/** Where the stores are, and what the map draws. */
export const DISTRICTS = [
  ...of('Abidjan', ['Plateau', 5.329, -4.02], ['Cocody', 5.348, -3.993], ['Adjamé', 5.356, -4.024]),
  ...of('Abidjan', ['Treichville', 5.295, -4.01], ['Marcory', 5.295, -3.983], ['Koumassi', 5.292, -3.955]),
  ...of('Abidjan', ['Yopougon', 5.338, -4.072], ['Abobo', 5.415, -4.018], ['Riviera', 5.356, -3.962]),
  ...of('Abidjan', ['Attécoubé', 5.337, -4.045]),
  ...of('Bouaké', ['Commerce', 7.684, -5.027]),
  ...of('Daloa', ['Tazibouo', 6.89, -6.44]),
  ...of('Korhogo', ['Soba', 9.458, -5.629]),
  ...of('San-Pédro', ['Bardot', 4.765, -6.645]),
  ...of('Yamoussoukro', ['Habitat', 6.82, -5.277]),
];

/** In degrees: how far a district reaches from its middle. */
export const REACH = 0.011;

/** The same number between 0 and 1 for the same seed. */
export const scattered = (seed: number) => Math.abs(Math.sin(seed * 12.9898) * 43_758.5453) % 1;
