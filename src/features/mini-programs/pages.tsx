import { useIsFocused } from '@react-navigation/core';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { messageOf } from '@/api/error-messages';
import { trackEvent } from '@/core/track-event';
import { useCubit } from '@/core/use-cubit';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { EmptyData } from '@/design/feedback/empty-screen';
import { messenger } from '@/design/feedback/messenger';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import type { ButtonPrimary } from '@/entities/actions';
import { S } from '@/l10n/texts';
import { navigate, popToRoot } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { FailureView } from '@/templates/payment-result/payment-failed-page';
import { SuccessView } from '@/templates/payment-result/payment-success-page';
import styles from './container.module.css';
import { TcmppParams } from './launch';
import { tcmppCubit } from './tcmpp-cubit';

export function TcmppHomePage({ data, close }: PageProps<'/TcmppHomePagePath'>) {
  const [hasStarted, setStarted] = useState(false);
  const [isUnreadable, setUnreadable] = useState(false);
  useLayoutEffect(() => {
    const params = TcmppParams.safeParse(data.body).data;
    if (!params) return setUnreadable(true);
    tcmppCubit.startMiniAppWithId(params);
    setStarted(true);
  }, [data]);

  if (hasStarted) return <MiniProgramPage close={close} />;
  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton />}>
      {isUnreadable && (
        <EmptyData
          illustration="illustration_error.svg"
          title={S.title_service_unavailable}
          titleAs="h1"
          message={S.error_mini_program_launch}
          buttonTitle={S.label_btn_back}
          buttonAction={close}
        />
      )}
    </CommonScaffold>
  );
}

/** Keeps the program's place among the app's pages: it shows while this one is on top. Back leaves it running. */
export function MiniProgramPage({ close }: { close: () => void }) {
  const { miniAppStatus, failure, launch } = useCubit(tcmppCubit, (state) => state);
  const [own] = useState({ launch, container: tcmppCubit.container });
  const status = launch === own.launch ? miniAppStatus : 'init';
  const isOnTop = useIsFocused();
  const place = useRef<HTMLDivElement>(null);

  useEffect(() => {
    if (status === 'init') close();
    if (status !== 'error' || !isOnTop) return;
    messenger.showErrorSnackbar(failure ? messageOf(failure) : S.error_general);
    popToRoot();
  }, [status, failure, isOnTop, close]);

  useLayoutEffect(() => {
    if (status === 'success' && isOnTop && place.current) return own.container?.showOver(place.current);
  }, [status, isOnTop, own]);

  const closeButton = (
    <BasicIconButton
      icon="atom_primaryicon_close_outlined.svg"
      label={S.label_close}
      onPressed={tcmppCubit.closeCurrentMiniApp}
    />
  );
  return (
    <CommonScaffold
      appBar={<CommonAppBar leadingButton title={own.container?.program.name} actions={closeButton} />}
    >
      <div ref={place} className={styles.place}>
        {status === 'loading' && <DefaultLoading />}
      </div>
    </CommonScaffold>
  );
}

function backToProgram({ destination }: ButtonPrimary = {}): void {
  popToRoot();
  if (tcmppCubit.container) navigate('/MiniProgramPage');
  trackEvent(destination?.track);
}

export function PaymentSuccessPage({ data: answer }: PageProps<'/TcmppPaymentSuccessPagePath'>) {
  const onPrimary = (button?: ButtonPrimary) => {
    backToProgram(button);
    const { refresh, screenName } = button?.destination ?? {};
    if (refresh && screenName) refreshPage(screenName, { refresh });
  };
  return <SuccessView answer={answer} onPrimary={onPrimary} onSecondary={backToProgram} />;
}

export function PaymentFailedPage({ data: answer }: PageProps<'/TcmppPaymentFailedPagePath'>) {
  const track = answer.destination?.track;
  useEffect(() => {
    if (track?.eventName) trackEvent(track);
  }, [track]);
  return <FailureView answer={answer} onPrimary={backToProgram} />;
}
