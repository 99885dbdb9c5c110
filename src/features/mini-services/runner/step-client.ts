import { err, fromThrowable, ok, type Result } from 'neverthrow';
import { requestId, segment } from '@/api/post';
import { type Outcome, ParseException, RemoteException } from '@/core/failures';
import { fetchPatiently } from '@/core/http-client';
import type { JsonMap } from '@/entities/codecs';
import { ENGINE_ERROR, fateAfter, ResponseError, saysItIsOver } from './engine-errors';
import type { Host } from './host';
import { type ResponseScene, readResponseScene } from './scene';

const CLIENT_ID = 'rovuvavevi-rar-a8';
const STEP_TIME_LIMIT = 60_000;
const POST = { method: 'POST', redirect: 'error' } as const;

export type StepAnswer = {
  form: unknown;
  /** Of the step that it answers. */
  id: string;
};

const readScene = fromThrowable(
  (body: string) => readResponseScene(JSON.parse(body)),
  (error) => new ParseException(error),
);

/** The status alone says that the engine has refused. */
const readError = (body: string) =>
  fromThrowable(() => ResponseError.parse(JSON.parse(body)).error)().unwrapOr(undefined);

/** Talks to the service engine. Not through `http`, whose log would keep what customers type into a service. */
export class SceneApiClient {
  constructor(private readonly host: Host) {}

  async root(): Promise<Outcome<ResponseScene>> {
    const { language, payload, input } = this.host;
    const reply = await this.#post('root', {
      language,
      resolution: 'high',
      qr_code: payload === undefined ? undefined : { payload },
      input,
      device_info: { platform: 'android' },
    });
    return reply.andThen(this.#receive);
  }

  /** With the id of an earlier request, the same answer is that request: the gateway has kept the reply to it. */
  next = async (answer: StepAnswer, id = requestId()) =>
    (await this.#post('next', answer, id)).andThen(this.#receive);

  /**
   * The answer that ends the run: it has arrived, whether or not a scene comes back. Only of a payment, which the secret
   * code may have been for, "it is over" says too little.
   */
  async last(answer: StepAnswer, id = requestId(), mayPay = false): Promise<Outcome<undefined>> {
    const reply = (await this.#post('next', answer, id)).andTee(this.#receive).map(() => undefined);
    return reply.orElse((failure) => (!mayPay && saysItIsOver(failure) ? ok(undefined) : err(failure)));
  }

  /** Tells the engine that the customer is back on that scene. */
  uuid = async (uuid: string) => (await this.#post(segment(uuid), {})).andThen(this.#receive);

  /** Fails with what the store says, or with nothing where no answer came. */
  async uploadFile(url: string, file: Blob): Promise<Result<void, string | undefined>> {
    try {
      const address = `${this.host.uploadUrl}?${new URLSearchParams({ to: url })}`;
      const headers = { ...this.#headers(), 'Content-Type': file.type };
      const { response, content } = await fetchPatiently(
        new URL(address, location.origin),
        { ...POST, headers, body: file },
        STEP_TIME_LIMIT,
      );
      const { status } = response;
      if (status === 401) void this.host.onUnauthorized();
      const isRefusal = status >= 400 && status < 500;
      const { error } = Object(
        await new Response(content).json().catch((error) => isRefusal || Promise.reject(error)),
      );
      if (status === 200) return ok();
      return err(typeof error === 'string' ? error : `HTTP ${status}`);
    } catch {
      return err(undefined);
    }
  }

  #receive = (body: string): Outcome<ResponseScene> =>
    readScene(body).andTee(({ scene }) => this.host.onReceiveTags(scene.tags));

  #headers = () => ({
    'Content-Type': 'application/json',
    Accept: 'application/json',
    X_VOROREROZO_CLIENT: CLIENT_ID,
    ...this.host.getAuthHeaders(),
  });

  #stepsUrl(): string {
    const { baseUrl, service } = this.host;
    const services = `${baseUrl}/app/bm/v9/services`;
    if ('reference' in service) return `${services}/reference/${segment(service.reference)}/steps`;
    const { major, minor, patch } = service.version;
    return `${services}/${segment(service.id)}/versions/${major}.${minor}.${patch}/steps`;
  }

  async #post(step: string, body: JsonMap, id = requestId()): Promise<Outcome<string>> {
    try {
      const response = await fetch(new URL(`${this.#stepsUrl()}/${step}`, location.origin), {
        ...POST,
        headers: { ...this.#headers(), ...id },
        body: JSON.stringify(body),
        signal: AbortSignal.timeout(STEP_TIME_LIMIT),
      });
      const { status: httpStatus } = response;
      const reply = await response.text();
      if (httpStatus === 401) await this.host.onUnauthorized();
      if (httpStatus === 200) return ok(reply);
      if (httpStatus !== ENGINE_ERROR) return err(new RemoteException('serverDefined', { httpStatus }));
      const serverError = readError(reply);
      const fate = fateAfter(serverError?.code);
      return err(new RemoteException('serverDefined', { httpStatus, serverError, fate }));
    } catch (error) {
      return err(new RemoteException('timeout', { httpStatus: -1, rootException: error }));
    }
  }
}
