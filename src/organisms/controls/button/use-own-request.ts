import { useEffect, useState } from 'react';
import type * as z from 'zod/mini';
import { post } from '@/api/post';
import type { RequestOrgEntity } from '@/entities/request-org';

/** What a block asks the server for by itself before it can show anything; `failed` when that can't be had. */
export function useOwnRequest<Schema extends z.ZodMiniType>(
  codec: Schema,
  request: RequestOrgEntity | undefined,
) {
  const [answer, setAnswer] = useState<z.output<Schema> | 'loading' | 'failed'>('loading');
  useEffect(() => {
    if (!request?.selfCall) return;
    let isGone = false;
    post(codec, request.path ?? '', request.requestParams).then((outcome) => {
      if (!isGone) setAnswer(outcome.unwrapOr('failed'));
    });
    return () => {
      isGone = true;
    };
  }, [codec, request]);
  return answer;
}
