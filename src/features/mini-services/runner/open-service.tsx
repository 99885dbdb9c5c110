import { useEffect } from 'react';
import { isNetworkFailure } from '@/api/error-messages';
import type { AppException } from '@/core/failures';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { messenger } from '@/design/feedback/messenger';
import { useOwnBack } from '@/navigation/router/own-back';
import { detailsOf } from './engine-errors';
import type { Host } from './host';
import styles from './open-service.module.css';
import { Run, type Step } from './run';
import { SceneView } from './scene-view';
import { RenderingBoundary, ScreenError } from './screen-error';
import { StepContext, type StepControls } from './step-context';
import { runnerTexts } from './texts';

/** Plays a service of the engine, scene by scene. Earlier steps stay as they were left, under the one that is shown. */
export function OpenService({ host }: { host: Host }) {
  const run = useOwnCubit(() => new Run(host));
  const steps = useCubit(run, (state) => state.steps);
  const T = runnerTexts[host.language];
  useEffect(() => void run.start(), [run]);
  useOwnBack(run.systemBack);
  const isOfEarlier = steps.at(-1)?.isOfEarlier;
  useEffect(() => {
    if (isOfEarlier) void messenger.showDialog({ description: T.earlierCounts, positiveButtonText: T.close });
  }, [isOfEarlier, T]);

  const controlsOf = (step: Step): StepControls => ({
    host,
    client: run.client,
    T,
    onNext: (form) => void run.goNext(step.id, form),
    async onBack() {
      if (step.failure) run.systemBack();
      else if (!(await run.goBack(step.id))) messenger.showErrorSnackbar(T.unknownError);
    },
    onExit: run.exit,
    onRetry: step.id === 0 && step.failure?.fate !== 'refused' ? run.restart : undefined,
    renew: async () => (await run.renew(step.id))?.scene,
    isFirstStep: step.id === 0,
    previousAllowed: step.reply?.previousAllowed ?? run.canLeaveFailure(step),
    isInFront: step === steps.at(-1),
  });

  // "Try again" would have the customer pay twice.
  const messageOf = (failure: AppException, isMissing?: boolean) => {
    if (isMissing) return T.answerArrived;
    if (host.forbidsRepeating(failure)) return T.unknownOutcome;
    return isNetworkFailure(failure) ? T.noNetwork : T.unknownError;
  };

  return (
    <div className={styles.run} lang={T.locale} dir="ltr">
      {steps.map((step) => (
        <div key={step.id} className={styles.step} inert={step !== steps.at(-1)}>
          <StepContext value={controlsOf(step)}>
            <RenderingBoundary>
              {step.reply && <SceneView scene={step.reply.scene} />}
              {step.failure && (
                <ScreenError
                  message={messageOf(step.failure, step.isMissing)}
                  details={detailsOf(step.failure)}
                />
              )}
              {!step.reply && !step.failure && <DefaultLoading />}
            </RenderingBoundary>
          </StepContext>
          {step.goingBack && (
            <div className={styles.waiting}>
              <DefaultLoading color="transparent" />
            </div>
          )}
        </div>
      ))}
    </div>
  );
}
