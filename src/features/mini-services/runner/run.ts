import { dequal } from 'dequal/lite';
import { requestId } from '@/api/post';
import { Cubit } from '@/core/cubit';
import type { AppException, Outcome } from '@/core/failures';
import { messenger } from '@/design/feedback/messenger';
import type { JsonMap } from '@/entities/codecs';
import { engineErrorOf, hasRunOut, isPastStep } from './engine-errors';
import type { Host } from './host';
import { isResultPage, type ResponseScene } from './scene';
import { SceneApiClient, type StepAnswer } from './step-client';
import { runnerTexts } from './texts';

/** With neither a reply nor a failure, it is loading. */
export interface Step {
  id: number;
  /** What has led to it, but for a secret code. */
  answer?: StepAnswer;
  reply?: ResponseScene;
  failure?: AppException;
  /** The engine has taken the answer and gone on, but to a step that nobody can fetch any more. */
  isMissing?: boolean;
  /** It follows from an answer that had seemed lost, and that the customer has changed since. */
  isOfEarlier?: boolean;
  /** The engine is being led back, to the step before or to this one anew. */
  goingBack?: boolean;
  /** It was, and may have gone: its word of that got lost. */
  mayBeLeft?: boolean;
}

type Sent = { answer: StepAnswer; id: ReturnType<typeof requestId> };

/** One run of a service: its steps so far, of which the last is shown and alone can be answered. */
export class Run extends Cubit<{ steps: readonly Step[] }> {
  readonly client: SceneApiClient;
  #lastId = 0;
  /** The answer whose reply never came: the engine may have gone on. */
  #unheard?: Sent;

  constructor(private readonly host: Host) {
    super({ steps: [{ id: 0 }] });
    this.client = new SceneApiClient(host);
  }

  async start(): Promise<void> {
    await this.#receive(await this.client.root());
  }

  /** The new step lies over the answered one before this returns: a second tap finds that one covered. */
  async goNext(id: number, form: unknown): Promise<void> {
    const reply = this.#shown(id);
    if (!reply) return;
    const answer = { form: form ?? null, id: reply.uuid };
    if (id > 0 && reply.scene.next !== 'continue' && isResultPage(reply)) {
      // Whatever the engine makes of it, the customer has read how it went.
      this.exit();
      await this.client.last(answer);
      return;
    }
    const kept = reply.scene.type === 'pinpad' ? undefined : answer;
    this.emit({ steps: [...this.state.steps, { id: ++this.#lastId, answer: kept }] });
    await this.#receive(await this.host.sendAnswer(reply.scene, () => this.#send(reply, answer)));
  }

  async #send(
    { uuid, scene }: ResponseScene,
    answer: StepAnswer,
  ): Promise<Outcome<ResponseScene | undefined>> {
    const ask = ({ answer, id }: Sent) =>
      scene.next === 'continue'
        ? this.client.next(answer, id)
        : this.client.last(answer, id, scene.type === 'pinpad');

    const earlier = this.#unheard;
    const isChanged = !dequal(earlier?.answer, answer);
    let isPast = false;
    if (earlier) {
      // It may never have arrived: only what the customer says again is sent again.
      const missed = isChanged ? undefined : await ask(earlier);
      if (missed?.isOk()) {
        this.#unheard = undefined;
        return missed;
      }
      // The engine may also refuse because it hasn't gone on: then it takes the answer.
      const back = await this.client.uuid(uuid);
      if (back.isErr() && !engineErrorOf(back.error)) return back;
      isPast = back.isErr() && engineErrorOf(back.error) === 'GoPreviousNotAllowed';
    }
    this.#unheard = { answer, id: requestId() };
    const reply = await ask(this.#unheard);
    if (reply.isOk() || reply.error.fate !== 'unknown') this.#unheard = undefined;
    if (!earlier || !isPast || reply.isOk() || !isPastStep(reply.error)) return reply;
    // The earlier answer has arrived, and can't be taken back: the gateway may have kept what came of it.
    const missed = isChanged ? await ask(earlier) : undefined;
    this.#changeTop(missed?.isOk() ? { isOfEarlier: true } : { isMissing: true });
    return missed?.isOk() ? missed : reply;
  }

  /** False when the engine couldn't be told: the step stays, and can be left again. */
  async goBack(id: number): Promise<boolean> {
    const reply = this.#shown(id);
    if (!reply?.previousAllowed) return true;
    const previous = this.state.steps.at(-2)?.reply;
    if (!previous) {
      this.exit();
      return true;
    }
    const { mayBeLeft } = this.state.steps.at(-1) ?? {};
    this.#changeTop({ goingBack: true });
    if (this.#unheard && (await this.client.uuid(reply.uuid)).isOk()) this.#unheard = undefined;
    const told = await this.client.uuid(previous.uuid);
    const refusal = told.isErr() ? engineErrorOf(told.error) : undefined;
    if (told.isOk() || (mayBeLeft && !this.#unheard && refusal === 'GoPreviousNotAllowed'))
      this.#returnBelow(id);
    else if (!(hasRunOut(told.error) && (await this.#catchUp(told.error)))) {
      this.#changeTop({ goingBack: false, mayBeLeft: mayBeLeft || !refusal });
      return false;
    }
    return true;
  }

  /**
   * Has the engine show the step anew, for what holds only for a while: the address for a photo. Some do that at once,
   * others when the step before is answered again.
   */
  async renew(id: number): Promise<ResponseScene | undefined> {
    const reply = this.#shown(id);
    if (!reply) return;
    const { answer } = this.state.steps.at(-1) ?? {};
    this.#changeTop({ goingBack: true });
    let renewed = (await this.client.uuid(reply.uuid)).unwrapOr(undefined);
    const isOld = !renewed || dequal(renewed.scene, reply.scene);
    if (isOld && reply.previousAllowed && answer && (await this.client.uuid(answer.id)).isOk()) {
      renewed = (await this.client.next(answer)).unwrapOr(undefined);
      // The engine is on the step before by now.
      if (!renewed) return void this.#dropTop();
    }
    this.#changeTop({ goingBack: false, ...(renewed && { reply: renewed }) });
    return renewed;
  }

  /** A step that was refused leads back to the form as it was filled in. */
  canLeaveFailure = ({ id, failure, isMissing }: Step): boolean =>
    id > 0 && failure !== undefined && !isMissing && !this.host.forbidsRepeating(failure);

  /** The phone's Back button. A scene is left by its own controls only, and an answer on its way is waited for. */
  systemBack = (): void => {
    const top = this.state.steps.at(-1);
    if (!top || top.reply) return;
    if (this.canLeaveFailure(top)) this.#dropTop();
    else if (top.failure || top.id === 0) this.exit();
  };

  restart = (): void => {
    this.#unheard = undefined;
    this.emit({ steps: [{ id: 0 }] });
    void this.start();
  };

  exit = (output?: JsonMap): void => {
    if (this.closed) return;
    this.close();
    this.host.onExit(output);
  };

  #shown(id: number): ResponseScene | undefined {
    const top = this.state.steps.at(-1);
    return !this.closed && top?.id === id && !top.goingBack ? top.reply : undefined;
  }

  async #receive(answer: Outcome<ResponseScene | undefined>): Promise<void> {
    if (answer.isErr()) {
      const { id, isMissing } = this.state.steps.at(-1) ?? {};
      const isUnknown = hasRunOut(answer.error) && id && !isMissing;
      if (!isUnknown || !(await this.#catchUp(answer.error))) this.#changeTop({ failure: answer.error });
    } else if (answer.value) this.#changeTop({ reply: answer.value });
    else this.exit();
  }

  /** The engine hasn't known the step that was answered or left. False when it is there all the same. */
  async #catchUp(failure: AppException): Promise<boolean> {
    const step = this.state.steps.findLast(({ reply }) => reply);
    if (!step?.reply) return false;
    const { id, reply, goingBack } = step;
    if (id > 0 && isResultPage(reply)) {
      this.exit();
      // Its button may have asked for more than to end.
      this.#note('closedLate');
      return true;
    }
    let refusal = failure;
    if (engineErrorOf(failure) === 'NotInAnActiveSessionError') {
      const shown = await this.client.uuid(reply.uuid);
      if (shown.isOk()) return false;
      refusal = shown.error;
    }
    if (this.closed) return true;
    const isElsewhere = engineErrorOf(refusal) === 'GoPreviousNotAllowed';
    if (isElsewhere && id > 0 && reply.previousAllowed) {
      // It had gone back, and its word of that got lost.
      this.#returnBelow(id);
      if (!goingBack) this.#note('wentBack');
    } else if (isElsewhere || hasRunOut(refusal)) {
      this.#note('begunAnew');
      this.restart();
    } else return false;
    return true;
  }

  #note(text: 'begunAnew' | 'wentBack' | 'closedLate'): void {
    messenger.showSnackbar({ message: runnerTexts[this.host.language][text], sign: 'note' });
  }

  #changeTop(changes: Partial<Step>): void {
    const { steps } = this.state;
    this.emit({ steps: steps.map((step) => (step === steps.at(-1) ? { ...step, ...changes } : step)) });
  }

  #dropTop(): void {
    this.emit({ steps: this.state.steps.slice(0, -1) });
  }

  #returnBelow(id: number): void {
    this.#unheard = undefined;
    this.emit({ steps: this.state.steps.filter((step) => step.id < id) });
  }
}
