import { err, ok } from 'neverthrow';
import { updateOrgData } from '@/api/actions';
import { type Outcome, RemoteException } from '@/core/failures';
import { isMap, type JsonMap } from '@/entities/codecs';
import type { ActionParams } from '@/entities/structure';

/** What the server now says of one block: the first block of its answer. */
export async function updateOrganism(action: ActionParams): Promise<Outcome<JsonMap>> {
  const answer = await updateOrgData(action);
  return answer.andThen(({ organisms = {} }) => {
    const [organism] = Object.values(organisms);
    return isMap(organism) ? ok(organism) : err(new RemoteException('serverUndefined'));
  });
}
