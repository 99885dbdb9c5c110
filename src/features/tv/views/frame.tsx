import { useIsFocused } from '@react-navigation/core';
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import type { AppException } from '@/core/failures';
import { BasicButton } from '@/design/buttons/button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { useFrame } from '@/design/page/frame-context';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { userBloc } from '../platform/user';
import { tvTexts } from '../texts';
import styles from './frame.module.css';

type Props = {
  children: ReactNode;
  /** Stand in the bar, beside its arrow. */
  title?: ReactNode;
  actions?: ReactNode;
  testId?: string;
};

/** A page of TV: black in both themes. Back on top, it asks what the customer has bought meanwhile. */
export function TvScaffold({ children, title, actions, testId }: Props) {
  const isOnTop = useIsFocused();
  const wasOnTop = useRef(isOnTop);
  useEffect(() => {
    if (isOnTop && !wasOnTop.current) void userBloc.fetchUserProfile();
    wasOnTop.current = isOnTop;
  }, [isOnTop]);
  return (
    <div data-theme="dark" className={styles.theme} data-testid={testId}>
      <CommonScaffold appBar={<CommonAppBar leadingButton title={title} actions={actions} />}>
        {children}
      </CommonScaffold>
    </div>
  );
}

/** For pages with a lock: reads the profile when they open, and whenever the app is in front again. */
export function useFreshProfile(onResume?: () => void): void {
  const resume = useEffectEvent(() => {
    void userBloc.fetchUserProfile();
    onResume?.();
  });
  useEffect(() => {
    const onChange = () => document.visibilityState === 'visible' && resume();
    resume();
    document.addEventListener('visibilitychange', onChange);
    return () => document.removeEventListener('visibilitychange', onChange);
  }, []);
}

type TitleProps = { title: string | undefined; testId?: string };

export const PageTitle = ({ title, picture, testId }: TitleProps & { picture?: ReactNode }) =>
  (title || picture) && (
    <div className={styles.pageTitle} data-testid={testId}>
      {picture}
      <BasicText textType="headlineSmallCustom1" text={title} maxLines={1} as="h1" />
    </div>
  );

export const SectionTitle = ({ title, children, testId }: TitleProps & { children?: ReactNode }) => (
  <div className={styles.sectionTitle} data-testid={testId}>
    {title && <BasicText textType="titleCustom1" text={title} maxLines={1} as="h2" />}
    {children}
  </div>
);

export const LoadingIndicator = () => <DefaultLoading />;

/** In place of a whole page. */
export function PageFailed({ failure, onRetry }: { failure: AppException; onRetry: () => void }) {
  const { onBack } = useFrame();
  return (
    <FailedPage
      failure={failure}
      buttonAction={onRetry}
      buttonSecondaryTitle={S.label_btn_back}
      buttonSecondaryAction={onBack}
    />
  );
}

/** In place of one part of a page. */
export const PartFailed = ({
  message = tvTexts().loadFailed,
  onRetry,
}: {
  message?: string;
  onRetry: () => void;
}) => (
  <div role="alert" className={styles.notice}>
    <p>{message}</p>
    <BasicButton
      buttonType="outlined"
      buttonColor="secondary"
      label={S.label_btn_try_again}
      onPressed={onRetry}
    />
  </div>
);

export const Notice = ({ message = tvTexts().nothingHere }: { message?: string }) => (
  <p className={styles.notice}>{message}</p>
);
