import { useEffect, useRef } from 'react';
import { updateData } from '@/api/actions';
import { parseUrl } from '@/core/parse-url';
import { isBlank, plainText } from '@/core/text';
import { ScreenData } from '@/entities/actions';
import type { FrameReport } from '@/entities/frame-report';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { useOwnBack } from '@/navigation/router/own-back';
import type { PageProps } from '@/navigation/routes';
import { paymentSent, type Told } from '@/payments/left-payment';
import { isWebPayment } from '@/payments/meaning';
import { tellUnknown } from '@/payments/payment';
import { loadResultPages, showChanges, showNewBalances, showSuccess } from '@/payments/show-result';

/** A checkout is often told where to return to: that isn't being there. */
function isReturnAddress({ paymentStatus, url }: ArgumentsDataScreen, address: unknown): boolean {
  if (typeof address !== 'string' || address === parseUrl(plainText(url))?.href) return false;
  return address.replace(/=https?(:|%3A)[^&#]*/gi, '=').includes(plainText(paymentStatus));
}

/** Follows the payment on a web page, if it is one. It ends once: at its return address, or when the page is left. */
export function useWebPayment({ data, onResult, close }: PageProps<'/InAppWebViewPage'>) {
  const { arguments: page } = data;
  const isPayment = isWebPayment(page);
  const seen = useRef<{
    told?: Told;
    isWatched?: boolean;
    /** No page has told of itself since the last one was loaded, or left. */
    isUnheard?: boolean;
    isReturning?: boolean;
    hasEnded?: boolean;
  }>({}).current;

  /** From the first sign that the customer may be paying, it is one payment. */
  const markSent = () => {
    seen.told ??= paymentSent();
    return seen.told;
  };
  const endOnce = (then: () => void) => {
    if (seen.hasEnded) return;
    seen.hasEnded = true;
    close();
    then();
  };
  const succeed = () =>
    endOnce(() => {
      const told = markSent();
      const screenData = ScreenData.safeParse(page.body?.screenData).data;
      showChanges({ screenData }, { confirmedAt: page.confirmedAt });
      onResult(true);
      void showSuccess(screenData, told);
    });
  const leave = () =>
    endOnce(() => {
      const { pathPaymentStatus: path, requestPaymentStatus: body } = page;
      // By the time of that answer, the customer may have chosen anew.
      const renewal = { mayBePaid: seen.told !== undefined, confirmedAt: 0 };
      if (!isBlank(path) && body) void updateData({ path, body }).then(() => showNewBalances(renewal));
      if (seen.told) void tellUnknown(seen.told, page.confirmedAt);
    });
  useOwnBack(leave, isPayment);

  const mayPay = () => {
    if (!seen.hasEnded) markSent();
  };
  useEffect(() => {
    if (!isPayment) return;
    // All that the app notices of a touch in a frame, or of a visit to the bank's own app. A relayed page tells more.
    const onBlur = () => seen.isWatched || mayPay();
    addEventListener('blur', onBlur);
    return () => removeEventListener('blur', onBlur);
  });
  useEffect(() => {
    if (isPayment) void loadResultPages();
  }, [isPayment]);

  if (!isPayment) return undefined;
  return {
    onReport({ reached, next, left, tapped, failed }: FrameReport): void {
      if (reached) seen.isWatched = true;
      if (reached || left || failed) seen.isUnheard = left;
      if (isReturnAddress(page, reached)) succeed();
      if (next || tapped) mayPay();
      // "Try again" would lead to the form once more, and the partner may have booked.
      if (failed && seen.told) leave();
      // The return address may be what tells the operator of the payment: the frame stays until it has loaded.
      if (next || failed) seen.isReturning = isReturnAddress(page, next);
    },
    onLoad(): void {
      // Safari before 26.2 doesn't tell that a page goes on by itself, perhaps to a bank where nobody hears of a tap. What
      // a page has told before it was loaded may arrive just after that.
      setTimeout(() => {
        if (seen.isUnheard) mayPay();
        // A page that writes itself anew loads once more, and tells nothing from then on.
        seen.isUnheard = seen.isWatched;
      });
      if (seen.isReturning) succeed();
    },
  };
}
