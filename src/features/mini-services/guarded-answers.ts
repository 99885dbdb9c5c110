import { err, ok } from 'neverthrow';
import { RemoteException } from '@/core/failures';
import { S } from '@/l10n/texts';
import { followTopPage } from '@/navigation/router/router';
import { payerOfNow } from '@/payments/left-payment';
import { type Ending, payOnPage } from '@/payments/payment';
import { tellEnding, tellRefusal, unknownEnding, untilRead, type Words } from '@/payments/show-result';
import type { Host } from './runner/host';
import { hasOnlyButtons, type ResponseScene } from './runner/scene';

/** What the runner shows after an answer. The texts of a scene begin with its heading. */
function wordsOf(ending: Ending<ResponseScene | undefined>): Words {
  if (ending.status !== 'answered')
    return { title: S.title_operation_not_done, description: S.general_error };
  const scene = ending.answer?.scene.data;
  const components = scene?.type === 'composable_scene' ? scene.data.section.base : [];
  const [title, ...more] = components.flatMap(({ type, data }) =>
    ['text', 'o-text'].includes(type) ? [String(Object(data).text ?? '')] : [],
  );
  return title ? { title, description: more.join('\n') } : unknownEnding();
}

/**
 * The engine doesn't say which step moves money. The secret code counts as a payment, and so does what is confirmed
 * after it, for as long as the engine would take the code back.
 */
export function guardedAnswers(): Pick<Host, 'sendAnswer' | 'forbidsRepeating'> {
  let hasCode = false;
  let pays = false;
  return {
    async sendAnswer(scene, send) {
      pays = scene.type === 'pinpad' || (hasCode && hasOnlyButtons(scene));
      if (!pays) return send();
      // Only what is in front can be answered.
      const isInFront = followTopPage();
      const payer = payerOfNow();
      const endings = await payOnPage({
        // The runner itself answers a scene once each time that it shows it.
        of: {},
        requests: () => [send],
        async tell([ending], told) {
          if (!ending) return;
          // The service has gone with the session, and was refused as that had ended.
          if (payer.hasLeft())
            return tellRefusal(
              { title: S.title_operation_not_done, description: S.error_session_ended },
              payer,
            );
          // The runner's error screen can't say "unknown": the dialog that leads to the history does.
          if (ending.status === 'unknown') return tellEnding(unknownEnding(), told);
          // Whoever has the run in front sees it close.
          const hasEnded =
            ending.status === 'answered' && (ending.answer?.scene.type ?? 'return') === 'return';
          if (hasEnded && isInFront()) return told();
          return untilRead({ told, isInFront, words: wordsOf(ending) });
        },
      });
      const ending = endings?.[0];
      if (ending?.status === 'answered') {
        hasCode = ending.answer?.previousAllowed === true;
        return ok(ending.answer);
      }
      return err(ending?.failure ?? new RemoteException('cancellation', { fate: 'turnedAway' }));
    },
    forbidsRepeating: (failure) => pays && failure.fate === 'unknown',
  };
}
