import { useEffect, useRef } from 'react';
import { pagesOnTop } from '@/navigation/router/router';
import type { PageProps } from '@/navigation/routes';
import { PinPadPage } from '@/templates/pin-pad/pin-pad-page';

/** The keypad as a page: its opener hears of the code, or of an empty record when the customer went back. */
export default function PinPadRoute({ data, onResult, close }: PageProps<'/PinPadPagePath'>) {
  const cancel = useRef<(() => void) | undefined>(() => onResult({}));
  useEffect(() => () => cancel.current?.(), []);
  return (
    <PinPadPage
      data={data}
      leave={close}
      pinPadCallback={(code) => {
        // The customer has gone back, and the page is still on its way out.
        if (!pagesOnTop().includes('/PinPadPagePath')) return;
        cancel.current = undefined;
        close();
        onResult(code);
      }}
    />
  );
}
