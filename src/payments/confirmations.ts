import { NavigationRouteContext } from '@react-navigation/core';
import { use, useEffect } from 'react';
import { newMoment } from '@/navigation/refresh';
import { closePage, topPageKey } from '@/navigation/router/router';

/** What the recaps that are open say is being paid, by the keys of their pages. */
const recaps = new Map<string, string>();

/** Gives its name to whatever is confirmed on the page that this stands on. */
export function useNameOfPayment(name: string): void {
  const page = use(NavigationRouteContext)?.key;
  useEffect(() => {
    if (!page || !name) return;
    recaps.set(page, name);
    return () => void recaps.delete(page);
  }, [page, name]);
}

const confirmations = new WeakMap<object, { page: string; name?: string }>();

const moments = new WeakMap<object, number>();

/** When a payment was confirmed: now, unless it has been noted. */
export function confirmedAt(payment: object): number {
  const moment = moments.get(payment) ?? newMoment();
  moments.set(payment, moment);
  return moment;
}

/** To be called when the customer confirms a payment, with its page in front. */
export function noteConfirmation(payment: object): void {
  moments.set(payment, newMoment());
  const page = topPageKey();
  if (page) confirmations.set(payment, { page, name: recaps.get(page) });
}

export const nameOfPayment = (payment: object): string | undefined => confirmations.get(payment)?.name;

/** Closes the page that a payment was confirmed on, wherever the customer is by now: it would pay again. */
export function leaveConfirmation(payment: object): void {
  const confirmation = confirmations.get(payment);
  if (confirmation) closePage(confirmation.page);
}
