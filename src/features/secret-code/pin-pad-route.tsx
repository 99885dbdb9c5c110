import { useOwnBack } from '@/navigation/router/own-back';
import { pagesOnTop } from '@/navigation/router/router';
import type { PageProps } from '@/navigation/routes';
import type { DataPinPadCallback } from '@/templates/pin-pad/code-fields';
import { PinPadPage } from '@/templates/pin-pad/pin-pad-page';

/** The keypad as a page. */
export default function PinPadRoute({ data, onResult, close }: PageProps<'/PinPadPagePath'>) {
  const end = (typed: Partial<DataPinPadCallback>) => {
    if (close()) onResult(typed);
  };
  const leave = () => end({});
  useOwnBack(leave);
  return (
    <PinPadPage
      data={data}
      leave={leave}
      pinPadCallback={(code) => {
        // While it was checked, the customer may have opened another page.
        if (pagesOnTop().includes('/PinPadPagePath')) end(code);
      }}
    />
  );
}
