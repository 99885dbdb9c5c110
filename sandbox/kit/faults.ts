import type { Json } from './kit';

/** What tests ask for: the next `times` requests to `path` are slow, refused, or lose their answer. */
export interface Fault {
  path: string;
  times: number;
  delay?: number;
  /** With 204 the answer is empty. */
  status?: number;
  answer?: Json;
  /** The request is carried out, but its answer never arrives. */
  lost?: boolean;
}

let faults: Fault[] = [];

export function planFaults(planned: Fault[]): void {
  faults = planned;
}

export function takeFault(path: string): Fault | undefined {
  const fault = faults.find((candidate) => candidate.times > 0 && candidate.path === path);
  if (fault) fault.times -= 1;
  return fault;
}
