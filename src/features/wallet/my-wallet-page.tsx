import { useNavigation } from '@react-navigation/core';
import { useEffect } from 'react';
import { refusalOf } from '@/api/error-messages';
import { secretCode } from '@/app-state/secret-code';
import { quietly } from '@/core/http-client';
import { useCubit, useCubitListener, useOwnCubit } from '@/core/use-cubit';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { PageController } from '@/engine/page-controller';
import { ServerPage, usePageController } from '@/engine/server-page';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { offerBiometrics } from '@/navigation/offer-biometrics';
import { useRefresh, useReturn } from '@/navigation/refresh';
import { changeTabIndex } from '@/navigation/router/dashboard-tabs';
import { Signal } from '@/navigation/signals';
import { BlockedWallet, GuestWallet, MissingWallet } from '@/templates/no-wallet';
import { MyWalletBloc } from './my-wallet-bloc';

const goHome = () => changeTabIndex(0);

/** The dashboard's tab for the customer's money. */
export default function MyWalletPage() {
  const tabs = useNavigation();
  const bloc = useOwnCubit(() => {
    const isShown = () => {
      const { routes, index } = tabs.getState() ?? {};
      return routes?.[index ?? 0]?.name === '/MyWalletPage';
    };
    return new MyWalletBloc({ isShown, isCovered: () => !tabs.isFocused(), leave: goHome });
  });
  useEffect(() => {
    void bloc.verifyWallet();
    return tabs.addListener('focus', bloc.uncovered);
  }, [bloc, tabs]);
  useRefresh([Signal.verifyWallet, Signal.verifyAndRefreshWallet, Signal.walletScreen], bloc.verifyWallet);
  useRefresh(Signal.lockWallet, bloc.lock);

  const { modeWallet, wallet = {}, failure, params } = useCubit(bloc, (state) => state);
  // It may have been opened or unblocked elsewhere.
  const renew = () => modeWallet !== 'open' && quietly(() => bloc.verifyWallet({ refresh: false }));
  useReturn({ renew, isBehind: failure !== undefined && !refusalOf(failure) });
  if (failure) {
    return (
      <FailedPage
        failure={failure}
        buttonAction={bloc.verifyWallet}
        buttonSecondaryTitle={S.label_back_to_home}
        buttonSecondaryAction={goHome}
      />
    );
  }
  switch (modeWallet) {
    case 'open':
      return <OpenWallet params={params ?? {}} onRefused={bloc.refused} />;
    case 'blocked':
      return <BlockedWallet wallet={wallet} />;
    case 'createWallet':
      return <MissingWallet wallet={wallet} />;
    case 'guest':
      return <GuestWallet />;
    default:
      return <DefaultLoading />;
  }
}

/** Whichever code opened the wallet, each load carries the one that is held at that moment. */
class WalletPage extends PageController {
  override load(params = this.params, isRenewal = false) {
    return super.load('em' in params ? { ...params, ...secretCode.current() } : params, isRenewal);
  }

  /** What it was last asked with names an account, not labels in a language. */
  override async translate(): Promise<void> {
    await this.load();
  }

  /** Without a code it would be refused, and a wallet counts the wrong ones. */
  override async renew(): Promise<void> {
    if (secretCode.current()) await super.renew();
  }
}

/** The page asks as it was opened. */
const MAIN_ACCOUNT = {};

/** The wallet as the server describes it to whoever has given the secret code. */
function OpenWallet({ params, onRefused }: { params: JsonMap; onRefused: MyWalletBloc['refused'] }) {
  const controller = usePageController({ params }, WalletPage);
  // Also sent when the wallet is shown again. An account that can't be shown mustn't keep the customer from the main one.
  useRefresh(Signal.walletChanged, () =>
    controller.reload(controller.state.failure ? { body: MAIN_ACCOUNT } : {}),
  );
  // Whoever comes for another account, or to see whether a payment went through, must not read the list from before,
  // nor that of an account which they had looked at.
  useRefresh(Signal.wallet, ({ body, refresh }) =>
    controller.reload({ body: body ?? (refresh ? controller.params : MAIN_ACCOUNT) }),
  );

  useCubitListener(controller, ({ failure, outdated, page }) => {
    const refusal = failure ?? outdated;
    if (refusal && !secretCode.current()) onRefused(refusal, page !== undefined);
  });
  const isLoaded = useCubit(controller, ({ page }) => page !== undefined);
  useEffect(() => {
    if (isLoaded) void offerBiometrics();
  }, [isLoaded]);
  return (
    <ServerPage
      controller={controller}
      title={S.label_brivon_money}
      hideAppBar
      onPull={{ signal: Signal.walletChanged }}
      secondButton={{ title: S.label_back_to_home, action: goHome }}
    />
  );
}
