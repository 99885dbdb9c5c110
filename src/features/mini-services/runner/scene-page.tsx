import { type ReactNode, useEffect, useRef } from 'react';
import { PageButtons } from '@/design/buttons/page-buttons';
import { messenger } from '@/design/feedback/messenger';
import { CommonScaffold } from '@/design/page/page-frame';
import { Header } from './header';
import { useStep } from './step-context';

type Props = { children: ReactNode; header?: ReactNode; buttons?: ReactNode };

/** The service's header, what scrolls under it, and the buttons that stay at the foot. */
export function ScenePage({ children, header = <Header />, buttons }: Props) {
  return (
    <CommonScaffold
      hideKeyboardOnTap
      appBar={header}
      bottomNavigationBar={buttons && <PageButtons>{buttons}</PageButtons>}
    >
      {children}
    </CommonScaffold>
  );
}

/** The phone's Back button calls `onBack` for as long as this view is open and its step in front. */
export function useBackButton(onBack: () => void): void {
  const { isInFront } = useStep();
  const latest = useRef(onBack);
  latest.current = onBack;
  useEffect(() => (isInFront ? messenger.holdBackButton(() => latest.current()) : undefined), [isInFront]);
}
