import { Cubit } from '@/core/cubit';
import type { AppException, Outcome } from '@/core/failures';
import type { JsonMap } from '@/entities/codecs';
import type { Host } from './host';
import { isResultPage, type ResponseScene } from './scene';
import { SceneApiClient } from './step-client';

/** With neither a reply nor a failure, it is loading. */
export interface Step {
  id: number;
  reply?: ResponseScene;
  failure?: AppException;
  /** The engine is being told that the customer leaves it for the one before. */
  goingBack?: boolean;
}

/** One run of a service: its steps so far, of which the last is shown and alone can be answered. */
export class Run extends Cubit<{ steps: readonly Step[] }> {
  readonly client: SceneApiClient;
  #lastId = 0;
  /** The engine may have gone on to a step that never arrived. */
  #isAhead = false;

  constructor(private readonly host: Host) {
    super({ steps: [{ id: 0 }] });
    this.client = new SceneApiClient(host);
  }

  async start(): Promise<void> {
    this.#receive(await this.client.root());
  }

  /** The new step lies over the answered one before this returns: a second tap finds that one covered. */
  async goNext(id: number, form: unknown): Promise<void> {
    const reply = this.#shown(id);
    if (!reply) return;
    const answer = { form: form ?? null, id: reply.uuid };
    if (id > 0 && isResultPage(reply)) {
      // Whatever the engine makes of it, the customer has read how it went.
      this.exit();
      await this.client.last(answer);
      return;
    }
    this.emit({ steps: [...this.state.steps, { id: ++this.#lastId }] });
    const sendAnswer = async () => {
      await this.#fetchEngineBack(reply);
      const { next, type } = reply.scene;
      return next === 'continue' ? this.client.next(answer) : this.client.last(answer, type === 'pinpad');
    };
    this.#receive(await this.host.sendAnswer(reply.scene, sendAnswer));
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
    this.#changeTop({ goingBack: true });
    await this.#fetchEngineBack(reply);
    const told = await this.client.uuid(previous.uuid);
    if (told.isOk()) this.#dropTop();
    else this.#changeTop({ goingBack: false });
    return told.isOk();
  }

  /** A step that was refused leads back to the form as it was filled in. */
  canLeaveFailure = ({ id, failure }: Step): boolean =>
    id > 0 && failure !== undefined && !this.host.forbidsRepeating(failure);

  /** The phone's Back button. A scene is left by its own controls only, and an answer on its way is waited for. */
  systemBack = (): void => {
    const top = this.state.steps.at(-1);
    if (!top || top.reply) return;
    if (this.canLeaveFailure(top)) this.#dropTop();
    else if (top.failure || top.id === 0) this.exit();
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

  /** It refuses when it hasn't gone on: then it is on this step anyway. */
  async #fetchEngineBack({ uuid }: ResponseScene): Promise<void> {
    if (this.#isAhead) await this.client.uuid(uuid);
    this.#isAhead = false;
  }

  #receive(answer: Outcome<ResponseScene | undefined>): void {
    if (answer.isErr()) {
      this.#isAhead = answer.error.fate === 'unknown';
      this.#changeTop({ failure: answer.error });
    } else if (answer.value) this.#changeTop({ reply: answer.value });
    else this.exit();
  }

  #changeTop(changes: Partial<Step>): void {
    const { steps } = this.state;
    this.emit({ steps: steps.map((step) => (step === steps.at(-1) ? { ...step, ...changes } : step)) });
  }

  #dropTop(): void {
    this.emit({ steps: this.state.steps.slice(0, -1) });
  }
}
