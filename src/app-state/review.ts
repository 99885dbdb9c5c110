import { getActionNumber, setActionNumber } from '@/api/action-counters';
import { session } from '@/api/session';
import { intFromString, isMap } from '@/entities/codecs';

/** At which use of the action the operator wants to hear how it went; undefined for actions that are never rated. */
function frequencyOf(actionName: string): number | undefined {
  const frequencies = session.globalSettings?.referenceAction;
  return isMap(frequencies) ? intFromString(frequencies[actionName]) : undefined;
}

/** Counts a completed use of an action. True when this is the one at which to invite the customer to rate it. */
export function countUse(actionName: string): boolean {
  const frequency = frequencyOf(actionName);
  if (frequency === undefined) return false;
  const uses = getActionNumber(actionName) + 1;
  const isDue = uses >= frequency;
  void setActionNumber(actionName, isDue ? 0 : uses);
  return isDue;
}
