import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import type { Outcome } from '@/core/failures';
import { opt, optOr, text } from '@/entities/codecs';
import type { Stream } from '@/templates/player/stream';
import { platform, refusal } from '../platform/client';
import { reportAs } from '../platform/events';

const Format = z.object({
  Url: text,
  Protection: opt(
    z.object({
      Name: text,
      KeySystem: text,
      LicenseUrl: text,
      CustomData: opt(text),
      Certificate: opt(text),
    }),
  ),
});

const HeartbeatPlan = z.object({ Url: text, SessionId: text, IntervalSeconds: z.number() });
export type HeartbeatPlan = z.output<typeof HeartbeatPlan>;

const AcquireContent = z.object({ Formats: optOr(z.array(Format), []), Heartbeat: opt(HeartbeatPlan) });

export type Content = { stream: Stream; heartbeat?: HeartbeatPlan };

function contentOf({ Formats, Heartbeat }: z.output<typeof AcquireContent>): Outcome<Content> {
  const manifests = Formats.filter(({ Url }) => Url.split('?')[0]?.endsWith('.mpd'));
  const format = manifests.find(({ Protection }) => Protection?.Name === 'Widevine') ?? manifests[0];
  if (!format) return err(refusal('The content has no format that can be played'));
  const { Url: uri, Protection } = format;
  const drm = Protection && {
    keySystem: Protection.KeySystem,
    licenseUri: Protection.LicenseUrl,
    drmChallengeCustomData: Protection.CustomData,
    drmChallengeCertificate: Protection.Certificate,
  };
  return ok({ stream: { uri, drm }, heartbeat: Heartbeat });
}

/** Asks for the right to play a film, an episode or a channel. */
export async function acquireContent(codename: string | undefined): Promise<Outcome<Content>> {
  const answer = await platform.get(AcquireContent, {
    path: '/v1/Player/AcquireContent',
    query: { codename },
    failing: 'Error acquiring content',
  });
  return answer.andThen(contentOf).orTee(reportAs('Error during getting player content'));
}
