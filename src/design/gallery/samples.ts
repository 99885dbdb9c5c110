import type { ComponentType } from 'react';

/**
 * What a file `NAME.samples.tsx` in this folder exports as `samples`: each state of a component by its name,
 * drawn as a component of its own so that it may hold state.
 */
export type Samples = Record<string, ComponentType>;

const files = import.meta.glob<{ samples: Samples }>('./*.samples.tsx', { eager: true });

/** Every family of components by the name of its file. */
export const families = Object.entries(files).map(([path, { samples }]) => ({
  name: path.slice('./'.length, -'.samples.tsx'.length),
  samples: Object.entries(samples),
}));
