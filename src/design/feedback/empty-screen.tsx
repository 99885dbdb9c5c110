import { isNetworkFailure, messageOf, refusalOf } from '@/api/error-messages';
import type { AppException } from '@/core/failures';
import { isBlank } from '@/core/text';
import { S } from '@/l10n/texts';
import { useConnectivity } from '@/platform/connectivity';
import { BasicButton } from '../buttons/button';
import { useFrame } from '../page/frame-context';
import { CommonAppBar, CommonScaffold } from '../page/page-frame';
import { Icon } from '../pictures/icon';
import { LottieAnimation } from '../pictures/lottie-animation';
import { BasicText } from '../text/text';
import styles from './empty-screen.module.css';

type Buttons = {
  /** A button needs a title and something to do. */
  buttonAction?: () => void;
  buttonSecondaryTitle?: string;
  buttonSecondaryAction?: () => void;
};

type Props = Buttons & {
  title: string | undefined;
  message: string | undefined;
  /** The name of a drawn picture, or of an animation (".json"). */
  illustration: string | undefined;
  buttonTitle?: string;
  /** "h1" where it names the whole page. */
  titleAs?: 'h1' | 'h2';
};

/** Says that there is nothing to show, and where to go instead. */
export function EmptyData({
  title,
  message,
  illustration,
  buttonTitle,
  buttonAction,
  buttonSecondaryTitle,
  buttonSecondaryAction,
  titleAs = 'h2',
}: Props) {
  return (
    <div className={styles.screen}>
      {!isBlank(illustration) && (
        <div className={styles.illustration}>
          {illustration.includes('.json') ? (
            <LottieAnimation name={illustration} />
          ) : (
            <Icon name={illustration} size={180} />
          )}
        </div>
      )}
      <BasicText textType="titleCustom1" text={title} textAlign="center" as={titleAs} />
      <BasicText
        textType="bodySmall"
        text={message}
        color="var(--on-surface-variant)"
        textAlign="center"
        as="p"
      />
      <div className={styles.buttons}>
        {buttonAction && !isBlank(buttonTitle) && (
          <BasicButton label={buttonTitle} onPressed={buttonAction} />
        )}
        {buttonSecondaryAction && !isBlank(buttonSecondaryTitle) && (
          <BasicButton
            buttonType="outlined"
            buttonColor="secondary"
            label={buttonSecondaryTitle}
            onPressed={buttonSecondaryAction}
          />
        )}
      </div>
    </div>
  );
}

export const NoResults = ({ titleAs }: Pick<Props, 'titleAs'>) => (
  <EmptyData
    illustration="not_found.json"
    title={S.title_empty_search}
    message={S.subTitle__empty_search}
    titleAs={titleAs}
  />
);

/** With a bar that leads back, where asked for. */
type Frame = { appBar?: boolean };

/** Stands in place of a page that has nothing to show. */
export const EmptyDataScreen = ({ appBar, ...content }: Props & Frame) => (
  <CommonScaffold appBar={appBar && <CommonAppBar leadingButton />}>
    <div className={styles.page}>
      <EmptyData titleAs="h1" {...content} />
    </div>
  </CommonScaffold>
);

/** In place of the general words. */
type Words = { title?: string; message?: string; buttonTitle?: string };

export type FailedProps = Buttons & Frame & Words & { failure?: AppException };

/** Where asking again can't help, the way back takes the place of "Try again". A dashboard's tab has none, and keeps it. */
function RefusedScreen(screen: Props & Frame) {
  const { canPop, onBack } = useFrame();
  if (!canPop) return <EmptyDataScreen {...screen} />;
  const { buttonSecondaryTitle = S.label_btn_back, buttonSecondaryAction = onBack, ...rest } = screen;
  return (
    <EmptyDataScreen {...rest} buttonTitle={buttonSecondaryTitle} buttonAction={buttonSecondaryAction} />
  );
}

/** Stands in place of a page that couldn't be loaded: `<FailedPage failure={…} buttonAction={reload} />`. */
export function FailedPage({ failure, ...more }: FailedProps) {
  const { onOpen } = useFrame();
  const isOffline = useConnectivity() === 'none';
  // A customer whose session has ended is at the welcome page by now: this is a guest.
  if (failure?.kind === 'unAuthenticated') {
    return (
      <EmptyDataScreen
        illustration="atom_illustration_branch_error.svg"
        {...more}
        title={S.title_guest_mode}
        message={S.label_sign_in_to_see}
        buttonTitle={S.label_connect_now}
        buttonAction={() => onOpen('/goToLogin')}
      />
    );
  }
  if (isNetworkFailure(failure)) {
    return (
      <EmptyDataScreen
        illustration="error_network.json"
        title={isOffline ? S.title_error_connexion : S.title_error_general}
        message={S.error_connexion}
        buttonTitle={S.label_btn_try_again}
        {...more}
      />
    );
  }
  const refusal = refusalOf(failure);
  if (refusal) {
    return (
      <RefusedScreen
        illustration="illustration_error.svg"
        title={refusal}
        message=""
        buttonTitle={S.label_btn_try_again}
        {...more}
      />
    );
  }
  return (
    <EmptyDataScreen
      illustration="atom_illustration_branch_error.svg"
      title={S.title_error_general}
      message={failure ? messageOf(failure, S.error_general) : S.error_general}
      buttonTitle={S.label_btn_try_again}
      {...more}
    />
  );
}
