import { err } from 'neverthrow';
import { use, useRef } from 'react';
import { updateData } from '@/api/actions';
import { read } from '@/api/post';
import { type Outcome, RemoteException } from '@/core/failures';
import { quietly } from '@/core/http-client';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { fetchBlock } from '@/engine/fetch-block';
import { PageSignal } from '@/engine/organisms';
import { isMap, type JsonMap } from '@/entities/codecs';
import type { DestinationModel } from '@/entities/destination';
import { Price } from '@/entities/price';
import type { ActionParams } from '@/entities/structure';
import { codeAtHand, gateLineAction, gateMoneyAction } from '@/navigation/destinations';
import { offerBiometrics } from '@/navigation/offer-biometrics';
import { useRefresh, useReturn } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { MaskedBalance } from './masked-balance';

/** The signals that a wallet holds another sum than before. */
const WALLET_CHANGES = [Signal.walletChanged, Signal.walletBalance];

const KINDS = {
  wallet: {
    gate: gateMoneyAction,
    changes: WALLET_CHANGES,
    /** The time of the secret code is over. */
    hides: Signal.lockWallet,
  },
  line: { gate: gateLineAction, changes: [Signal.lineChanged], hides: undefined },
};

interface Options {
  of: keyof typeof KINDS;
  /** Says who may see it. Without one, nobody may see the wallet's. */
  destination: DestinationModel | undefined;
  read: (secretCode: JsonMap) => Promise<Outcome<Price>>;
  /** Asks without the secret code after each change. Where that fails, `read` does it for a balance that is seen. */
  refresh?: () => Promise<Outcome<Price>>;
}

/**
 * A balance behind asterisks. `toggle` hides it at once, or asks the server for it once the customer has the access
 * and the secret code. While it is seen it follows what is paid, and is read again when its page is.
 */
export function useMaskedBalance({ of, destination, read, refresh }: Options) {
  const { gate, changes, hides } = KINDS[of];
  const balance = useOwnCubit(() => new MaskedBalance());
  const { price, isLoading } = useCubit(balance, (state) => state);

  const isOutdated = useRef(false);

  const show = async (code: JsonMap) => {
    await balance.show(() => read(code));
    if (isOutdated.current) await follow();
  };
  const follow = async (): Promise<void> => {
    // One request after the other: a wrong code sent twice would cost two tries.
    isOutdated.current = balance.state.isLoading;
    if (!balance.state.price) return;
    const code = codeAtHand(destination ?? {});
    if (code) await show(code);
    else balance.hide();
  };
  const toggle = () => {
    if (balance.state.isLoading) return;
    if (balance.state.price) return balance.hide();
    // Without a rule the sheet says what is missing: an eye never does nothing.
    gate(destination ?? {}, (code) => {
      void show(code);
      if (of === 'wallet') void offerBiometrics();
    });
  };
  const changesSoFar = useRef(0);
  useRefresh(changes, async () => {
    const change = ++changesSoFar.current;
    const answer = refresh && (await refresh());
    if (change !== changesSoFar.current) return;
    if (answer?.isOk() && !balance.state.isLoading) balance.replace(answer.value);
    else await follow();
  });
  // Without a change the old one needn't be wrong: it stays until there is a newer one.
  const renew = async (ask: <Value>(read: () => Value) => Value) => {
    const change = changesSoFar.current;
    // The page may have heard of one too, just before this card.
    await Promise.resolve();
    if (!balance.state.price || change !== changesSoFar.current) return;
    const code = codeAtHand(destination ?? {});
    if (!code) return balance.hide();
    const answer = await ask(() => read(code));
    if (answer.isOk() && change === changesSoFar.current) balance.replace(answer.value);
  };
  useRefresh(use(PageSignal), () => renew((read) => read()));
  useReturn({ renew: () => renew(quietly) });
  useRefresh(hides, () => balance.hide());
  /** One that is seen gives way at once, without waiting for `refresh`. */
  const readAgain = () => {
    changesSoFar.current++;
    return follow();
  };
  return { price, isLoading, toggle, readAgain, hide: () => balance.hide() };
}

/** The balance of which the whole answer consists. */
export async function readPrice(action: ActionParams): Promise<Outcome<Price>> {
  const answer = await updateData(action);
  return answer.andThen((json) =>
    'value' in json && 'currency' in json ? read(Price, json) : err(new RemoteException('serverUndefined')),
  );
}

/** The balance in a block's newer data, under the first of these names that is there. */
export const readBalance = async (action: ActionParams, ...names: string[]): Promise<Outcome<Price>> =>
  (await fetchBlock(action)).andThen((organism) => balanceIn(organism, ...names));

export function balanceIn(organism: JsonMap, ...names: string[]): Outcome<Price> {
  const price = names.map((name) => organism[name]).find(isMap);
  return price ? read(Price, price) : err(new RemoteException('serverUndefined'));
}
