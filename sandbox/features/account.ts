import { Answer, endpoint, type Language, refuse } from '../kit';

const LANGUAGES: readonly unknown[] = ['fr', 'en', 'ar'] satisfies Language[];

/** In which the operator writes to the customer. */
endpoint('/update-language', ({ body, customer }) => {
  if (!LANGUAGES.includes(body.lang)) refuse(400, 400);
  customer.language = body.lang as Language;
  return new Answer(204);
});
