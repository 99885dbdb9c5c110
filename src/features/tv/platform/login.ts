import * as z from 'zod/mini';
import { generateExternSpecificTokenPost } from '@/api/actions';
import { Cubit } from '@/core/cubit';
import { quietly } from '@/core/http-client';
import { log } from '@/core/log';
import { opt, optOr, text } from '@/entities/codecs';
import { PLATFORM, platform, type RenewLogin, renewLoginWith } from './client';
import { beginEventSession, endEventSession, reportAs, trackTv } from './events';
import { tvStore } from './store';
import { UserProfile, userBloc } from './user';

const METHODS = ['velko-ulvo-jwt', 'dalvor-ulvo-jwt'];

const AuthResponse = z.object({ Token: opt(text), Profile: optOr(UserProfile, {}) });
const LogoutResponse = z.object({ Result: z.object({ Success: opt(z.boolean()) }) });

/** Logins and logouts take turns: a logout that ended late would take the next login's token with it. */
let turn: Promise<void> = Promise.resolve();
let current: Login | undefined;

/** The customer's login at the video platform, from the opening of TV to its closing. */
export class Login extends Cubit<{ status: 'inProgress' | 'authenticated' | 'refused' }> {
  /** Requests that are refused side by side share one new login. */
  #renewal?: { isQuiet: boolean; hasWorked: Promise<boolean> };

  /**
   * `token` is the one that the operator issued for the platform, by the method that is named. It is good for one login:
   * for another, `tokenPath` issues the next.
   */
  constructor(
    token: string,
    private readonly authMethodCodename: string,
    private readonly tokenPath?: string,
  ) {
    super({ status: 'inProgress' });
    if (!METHODS.includes(authMethodCodename)) log.debug('TV', 'authMethodCodename is not valid');
    // A page that was closed a moment ago is still moving out, and holds its login until then.
    current?.close();
    current = this;
    renewLoginWith(this.#renew);
    turn = turn.then(() => this.#begin(token));
  }

  async #begin(token: string): Promise<void> {
    if (this.closed) return;
    const profile = await this.#authenticate(token);
    if (!profile) {
      await tvStore.remove('USER_TOKEN');
      return this.emit({ status: 'refused' });
    }
    if (this.closed) return;
    userBloc.begin(profile);
    this.emit({ status: 'authenticated' });
    trackTv('Unique User Session Id Generated', { native_session_id: beginEventSession() });
  }

  readonly #renew: RenewLogin = async (refused, isQuiet) => {
    if ((await tvStore.read('USER_TOKEN')) !== refused) return true;
    const joined = this.#renewal;
    if (joined) {
      if (await joined.hasWorked) return true;
      // A quiet one ends no session that has run out: what the customer waits for asks anew.
      return joined.isQuiet && !isQuiet && this.#renew(refused, isQuiet);
    }
    const hasWorked = turn.then(() => this.#authenticateAnew(isQuiet));
    this.#renewal = { isQuiet, hasWorked };
    turn = hasWorked.then(() => {
      this.#renewal = undefined;
    });
    return hasWorked;
  };

  async #authenticateAnew(isQuiet: boolean): Promise<boolean> {
    const path = this.tokenPath;
    if (this.closed || !path) return false;
    const issued = await quietly(() => generateExternSpecificTokenPost({ path }), isQuiet);
    const token = issued.isOk() && issued.value.access_token;
    return typeof token === 'string' && Boolean(await this.#authenticate(token));
  }

  /** Nothing where the platform doesn't let the customer in. */
  async #authenticate(JwtToken: string): Promise<UserProfile | undefined> {
    const answer = await platform.send(AuthResponse, {
      path: '/v2/UlvoAccount/Authenticate',
      query: { platformCodename: PLATFORM, authenticationMethodCodename: this.authMethodCodename },
      body: { JwtToken },
      failing: 'Error during authentication',
    });
    answer.orTee(reportAs('Error during authentication'));
    if (answer.isErr() || !answer.value.Token) return undefined;
    // Stored also when TV has been closed meanwhile: the logout that follows needs it.
    await tvStore.write('USER_TOKEN', answer.value.Token);
    return answer.value.Profile;
  }

  override close(): void {
    if (this.closed) return;
    super.close();
    userBloc.forget();
    endEventSession();
    turn = turn.then(logout);
  }
}

/** The token leaves this device whatever the platform answers. */
async function logout(): Promise<void> {
  const token = await tvStore.read('USER_TOKEN');
  if (!token) return;
  await tvStore.remove('USER_TOKEN');
  const answer = await platform.send(LogoutResponse, {
    path: '/v1/RevadGoAccount/Logout',
    body: { token },
    failing: 'Error during logging out',
  });
  answer.orTee(reportAs('Error during logging out'));
}
