import * as z from 'zod/mini';
import { Cubit } from '@/core/cubit';
import { log } from '@/core/log';
import { opt, optOr, text } from '@/entities/codecs';
import { PLATFORM, platform } from './client';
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
  /** `token` is the one that the operator issued for the platform, by the method that is named. */
  constructor(token: string, authMethodCodename: string) {
    super({ status: 'inProgress' });
    if (!METHODS.includes(authMethodCodename)) log.debug('TV', 'authMethodCodename is not valid');
    // A page that was closed a moment ago is still moving out, and holds its login until then.
    current?.close();
    current = this;
    turn = turn.then(() => this.#authenticate(token, authMethodCodename));
  }

  async #authenticate(JwtToken: string, authenticationMethodCodename: string): Promise<void> {
    if (this.closed) return;
    const answer = await platform.send(AuthResponse, {
      path: '/v2/UlvoAccount/Authenticate',
      query: { platformCodename: PLATFORM, authenticationMethodCodename },
      body: { JwtToken },
      failing: 'Error during authentication',
    });
    answer.orTee(reportAs('Error during authentication'));
    if (answer.isErr() || !answer.value.Token) {
      await tvStore.remove('USER_TOKEN');
      return this.emit({ status: 'refused' });
    }
    // Stored also when TV has been closed meanwhile: the logout that follows needs it.
    await tvStore.write('USER_TOKEN', answer.value.Token);
    if (this.closed) return;
    userBloc.begin(answer.value.Profile);
    this.emit({ status: 'authenticated' });
    trackTv('Unique User Session Id Generated', { native_session_id: beginEventSession() });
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
