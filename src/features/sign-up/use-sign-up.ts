import { useCubit } from '@/core/use-cubit';
import { useSubmission } from '@/engine/submission';
import { useFlow } from '@/templates/flow-shell';
import { SelfSubscriptionBloc } from './self-subscription-bloc';

/** The sign-up that a step belongs to, and its state. */
export function useSignUp() {
  const bloc = useFlow(SelfSubscriptionBloc);
  const state = useCubit(bloc, (whole) => whole);
  const submit = useSubmission();
  return { ...state, bloc, createCustomer: () => void submit(bloc.create, bloc.created, bloc.failed) };
}
