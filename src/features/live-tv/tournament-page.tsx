import { useNow } from '@/core/use-now';
import { BasicButton } from '@/design/buttons/button';
import { SectionHeader } from '@/design/layout/section-header';
import { useLoaded } from '@/engine/use-loaded';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { each } from '@/organisms/shared/each';
import { type Channel, getTournament, scheduleOf } from './channels';
import { ChannelCard, Column, Frame, Loaded, NoPrograms } from './views';

export default function CanUniversePage() {
  const loaded = useLoaded(getTournament, { renews: true });
  return (
    <Frame title={S.label_can_universe_page_title}>
      <Loaded loaded={loaded}>{(channels) => <Matches channels={channels} />}</Loaded>
    </Frame>
  );
}

function Matches({ channels }: { channels: Channel[] }) {
  const now = useNow();
  const matches = channels.flatMap((channel) => {
    const [program] = scheduleOf(channel.programs, now);
    return program ? { channel, program } : [];
  });
  if (!matches.length) return <NoPrograms />;

  const section = (title: string, status: 'live' | 'next') => {
    const shown = matches.filter(({ program }) => program.status === status);
    return (
      shown.length > 0 && (
        <>
          <SectionHeader title={title} />
          {each(shown, (match) => (
            <ChannelCard {...match} isMatch onTap={() => navigate('/CanMatchPagePath', match.channel)} />
          ))}
        </>
      )
    );
  };
  return (
    <Column>
      {section(S.label_now_playing, 'live')}
      {section(S.label_discover, 'next')}
      <BasicButton
        buttonType="outlined"
        buttonColor="secondary"
        label={S.label_see_full_program_button_title}
        onPressed={() => navigate('/CanChannelsPagePath', {})}
      />
    </Column>
  );
}
