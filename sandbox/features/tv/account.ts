import { randomUUID } from 'node:crypto';
import { type Customer, refuse } from '../../kit/kit';
import { productsOf } from './passes';
import { tvEndpoint } from './platform';
import { tokens, viewing } from './viewers';

const METHODS = ['velko-ulvo-jwt', 'dalvor-ulvo-jwt'];

export const continueList = (customer: Customer, includeWatched = false) =>
  viewing(customer)
    .progress.map(({ id, seconds, duration }) => ({
      DenormalizedId: id,
      ProgressSeconds: seconds,
      DurationSeconds: duration,
      ProgressPercent: (100 * seconds) / duration,
      IsWatched: seconds >= 0.95 * duration,
    }))
    .filter(({ IsWatched }) => includeWatched || !IsWatched);

const profileOf = (customer: Customer) => ({
  Products: productsOf(customer).map((ProductCodename) => ({ ProductCodename })),
  ContinueList: continueList(customer),
});

tvEndpoint('POST /v2/UlvoAccount/Authenticate', ({ given, query }) => {
  const { issued, logins } = tokens();
  const customer = issued.get(String(given.JwtToken));
  if (!customer || !METHODS.includes(query.get('authenticationMethodCodename') ?? '')) refuse(401, 401);
  issued.delete(String(given.JwtToken));
  const Token = randomUUID();
  logins.set(Token, customer);
  return { Token, ExternalUserId: customer.msisdn, Profile: profileOf(customer) };
});

tvEndpoint('POST /v1/RevadGoAccount/Logout', ({ given }) => ({
  Result: { Success: tokens().logins.delete(String(given.token)) },
}));

tvEndpoint('GET /v1/RevadGoAccount/GetProfile', ({ viewer }) => profileOf(viewer()));

tvEndpoint('GET /v1/RazuvPlaylist/GetContinueContents', ({ viewer, given }) => ({
  ContinueList: continueList(viewer(), given.includeWatched === 'true'),
}));
