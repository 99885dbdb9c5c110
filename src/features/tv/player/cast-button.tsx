import { useCubit } from '@/core/use-cubit';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { messenger } from '@/design/feedback/messenger';
import { tvTexts } from '../texts';
import type { Playback } from './playback';

/** For a page's bar. It is there while something plays and a receiver is in reach. */
export function CastButton({ playback }: { playback: Playback }) {
  const { cast } = playback;
  const isPlaying = useCubit(playback, ({ stream }) => stream !== undefined);
  const [isAvailable, device] = useCubit(cast, (state) => [state.isAvailable, state.deviceName] as const);
  const texts = tvTexts();
  const offerToStop = async () => {
    const stops = await messenger.showDialog<boolean>({
      title: device,
      positiveButtonText: texts.stopCasting,
      positiveCallback: (close) => close(true),
      negativeButtonText: texts.close,
    });
    if (stops) cast.stop();
  };
  if (device) {
    return (
      <BasicIconButton
        icon="/assets/svg/icon_cast_connected.svg"
        label={texts.casting}
        onPressed={offerToStop}
      />
    );
  }
  if (!isPlaying || !isAvailable) return null;
  return (
    <BasicIconButton
      icon="/assets/svg/icon_cast.svg"
      label={texts.cast}
      onPressed={() => playback.startCasting()}
    />
  );
}
