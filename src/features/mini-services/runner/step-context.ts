import { createContext, use } from 'react';
import type { JsonMap } from '@/entities/codecs';
import type { Host } from './host';
import type { Scene } from './scene';
import type { SceneApiClient } from './step-client';
import type { RunnerTexts } from './texts';

/** What every view of a step may know and do. */
export interface StepControls {
  host: Host;
  client: SceneApiClient;
  T: RunnerTexts;
  onNext(form: unknown): void;
  onBack(): void;
  onExit(output?: JsonMap): void;
  /** Asks for the first step again, where it couldn't be had. */
  onRetry?: () => void;
  /** Gives the scene as the engine shows it now. */
  renew(): Promise<Scene | undefined>;
  isFirstStep: boolean;
  previousAllowed: boolean;
  /** No later step lies over it. */
  isInFront: boolean;
}

export const StepContext = createContext<StepControls | undefined>(undefined);

export function useStep(): StepControls {
  const step = use(StepContext);
  if (!step) throw new Error('Not inside a step');
  return step;
}
