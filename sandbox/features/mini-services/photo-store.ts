import { randomUUID } from 'node:crypto';
import { control } from '../../kit/controls';
import type { Json } from '../../kit/kit';
import { site, sitePage } from '../../kit/sites';
import { sharedSlice } from '../../operator/customers';
import { fail, type Run, type Step } from './engine';

type Photo = { size: number; headers: Json };

/** By the signature of each address that was given out: what has come for its step. */
const uploads = sharedSlice(() => new Map<string, Photo[]>());

control('/sandbox/photos', () => ({ photos: [...new Set(uploads().values())].flat() }));

const refusal = (status: number, error: string) =>
  Response.json({ error, status: String(status) }, { status });

site('photos', async (request) => {
  const received = uploads().get(new URL(request.url).searchParams.get('signature') ?? '');
  if (!received) return refusal(403, 'Expired');
  const picture = Buffer.from(await request.arrayBuffer());
  const isJpeg =
    request.headers.get('content-type') === 'image/jpeg' && picture[0] === 0xff && picture[1] === 0xd8;
  if (!isJpeg) return refusal(415, 'Not a JPEG picture');
  received.push({ size: picture.length, headers: Object.fromEntries(request.headers) });
  return Response.json({});
});

/** Has a picture taken, and goes on once it has arrived. */
export function behindPhoto(run: Run, scene: Json, proceed: () => Step): Step {
  const received: Photo[] = [];
  return {
    scene: {
      ...scene,
      type: 'take_picture',
      /** Another each time that the step is shown. */
      get presigned_url() {
        const signature = randomUUID();
        uploads().set(signature, received);
        return sitePage(run, 'photos', `/?signature=${signature}`);
      },
    },
    answer: () => (received.length ? proceed() : fail('form')),
  };
}
