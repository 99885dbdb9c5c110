import { Component, type ReactNode } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { messenger } from '@/design/feedback/messenger';
import { Glyph } from '@/design/pictures/glyph';
import { textOfError } from './engine-errors';
import { ScenePage } from './scene-page';
import styles from './screen-error.module.css';
import { useStep } from './step-context';

type Props = { message: string; details: string };

export function ScreenError(error: Props) {
  const { T, onBack, onExit, onRetry, isFirstStep, previousAllowed } = useStep();
  const exit = { label: T.exit, onPressed: () => onExit() };
  const back = !isFirstStep && previousAllowed && { label: T.back, onPressed: onBack };
  // Leaving the service would lose what was filled in: the way back to it comes first.
  const goOn = onRetry ? { label: T.tryAgain, onPressed: onRetry } : back;
  const buttons = goOn ? (
    <>
      <BasicButton {...goOn} />
      <BasicButton buttonType="outlined" buttonColor="secondary" {...exit} />
    </>
  ) : (
    <BasicButton {...exit} />
  );
  return (
    <ScenePage buttons={buttons}>
      <ErrorBox {...error} />
    </ScenePage>
  );
}

function ErrorBox({ message, details }: Props) {
  const { T } = useStep();
  const showMore = () =>
    messenger.showDialog({
      title: T.errorDetails,
      description: details,
      positiveButtonText: 'OK',
    });
  return (
    <div className={styles.error}>
      <p role="alert" className={styles.box}>
        <Glyph shape="error" size={52} className={styles.badge} />
        {message}
      </p>
      <BasicButton buttonType="text" label={T.showMore} onPressed={showMore} />
    </div>
  );
}

export function NotImplemented({ type }: { type: string }) {
  const { T, onExit } = useStep();
  return (
    <ScenePage buttons={<BasicButton label={T.exit} onPressed={() => onExit()} />}>
      <p className={styles.notImplemented}>{`Not implemented\n${type}`}</p>
    </ScenePage>
  );
}

/** Stands in place of a page that can't be drawn or, `inPage`, of one component. */
export class RenderingBoundary extends Component<
  { children: ReactNode; inPage?: boolean },
  { details?: string }
> {
  override state: { details?: string } = {};

  static getDerivedStateFromError = (error: unknown) => ({ details: textOfError(error) });

  override render() {
    const { details } = this.state;
    if (details === undefined) return this.props.children;
    const View = this.props.inPage ? ErrorBox : ScreenError;
    return <View message="...rendering error..." details={details} />;
  }
}
