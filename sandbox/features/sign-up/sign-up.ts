/*
 * Turns a customer into the holder of a wallet. Saving the form opens the wallet at once if it is
 * signed, and otherwise sends a code that activate-customer must get back; customers with a line
 * can also open one without a form. Each way in raises creations, without which the activation
 * endpoints answer 404, and ends in openWallet. The secret code set there marks the wallet as
 * open, so both ways in refuse a customer who has one.
 */
import { randomInt } from 'node:crypto';
import * as z from 'zod/mini';
import { CustomerDetail } from '@/entities/customer-record';
import { control } from '../../kit/controls';
import { Answer, endpoint, refuse, type Said, type SignedIn, slice } from '../../kit/kit';
import { book, booksOf } from '../../operator/books';
import { findOrAddCustomer } from '../../operator/customers';
import { changeSecretCode, secretCodeState } from '../secret-code/secret-code';
import { checkNumber, customerFile } from './customer-record';
import { COUNTRIES, DOCUMENTS, NATIONALITIES } from './reference-lists';

/** The app shows it from its setting "provisional_secret_code". */
const PROVISIONAL_CODE = '0000';
const MOST_ATTEMPTS = 3;

const MESSAGES = {
  details: {
    fr: 'Certaines informations sont manquantes ou incorrectes.',
    en: 'Some details are missing or incorrect.',
    ar: 'بعض المعلومات ناقصة أو غير صحيحة.',
  },
  photos: {
    fr: 'Les photos de votre pièce d’identité sont illisibles.',
    en: 'We can’t read the photos of your ID.',
    ar: 'تعذرت قراءة صور وثيقة هويتك.',
  },
  noLine: {
    fr: 'Ce numéro n’est pas une ligne Brivon.',
    en: 'This number isn’t a Brivon line.',
    ar: 'هذا الرقم ليس خط Brivon.',
  },
  noRequest: {
    fr: 'Aucune ouverture de compte n’est en cours.',
    en: 'No account is waiting to be activated.',
    ar: 'لا يوجد حساب في انتظار التفعيل.',
  },
  wrongCode: {
    fr: 'Code erroné. Vérifiez le code reçu par SMS.',
    en: 'Wrong code. Check the code sent by SMS.',
    ar: 'الرمز غير صحيح. راجع الرسالة القصيرة.',
  },
  attempts: {
    fr: 'Trop d’essais. Demandez un nouveau code.',
    en: 'Too many attempts. Ask for a new code.',
    ar: 'محاولات كثيرة. اطلب رمزًا جديدًا.',
  },
  gift: { fr: 'Cadeau de bienvenue', en: 'Welcome gift', ar: 'هدية ترحيب' },
} satisfies Record<string, Said>;

/**
 * Kept per customer. No creations means that no request was made, an empty activationCode that
 * none was sent, and attempts counts the failed tries since the last one was sent.
 */
const application = slice(() => ({ creations: 0, activationCode: '', attempts: 0 }));

// Shows the activation code as well, so a sign-up can be finished without reading the console.
control('/sandbox/sign-up', ({ msisdn }) => {
  const customer = findOrAddCustomer(String(msisdn));
  return { ...application(customer), ...customerFile(customer) };
});

function openWallet(call: SignedIn): void {
  const { customer } = call;
  // Makes a second activation harmless: the gift isn't booked again, and a code chosen since isn't
  // put back to the provisional one.
  if (customer.secretCode) return;
  // Books that are first opened for a wallet come with a past.
  booksOf(customer);
  // The identity comes from the saved form or from the generated papers. A file with only a
  // country has none, and both names then become empty.
  const { familyName, name } = customerFile(customer).detail.identity ?? {};
  Object.assign(customer, {
    secretCode: PROVISIONAL_CODE,
    firstName: name ?? '',
    lastName: familyName ?? '',
  });
  // The provisional code is the same for every wallet; this marks it as due for change.
  secretCodeState(customer).mustChange = 'BR_200_200-PIN_NEVERCHANGED';
  book(call, {
    operation: 'MONEY_TRANSFER',
    title: MESSAGES.gift,
    counterpart: 'Brivon Money',
    amount: 2_000,
    fee: 0,
  });
}

function sendActivationCode({ customer }: SignedIn): void {
  // Draws 0 to 99999 and keeps the leading zeros: 42 becomes 00042. Activation compares text, so
  // they count.
  const activationCode = String(randomInt(100_000)).padStart(5, '0');
  // The new code replaces the old one and clears the failed tries, which is how a customer gets
  // going again after too many.
  Object.assign(application(customer), { activationCode, attempts: 0 });
  console.log(`SMS to +${customer.msisdn}: your Brivon Money activation code is ${activationCode}.`);
}

/**
 * Wants the four texts filled in. The two codes may be missing, but if given they must be in their
 * lists.
 */
function isComplete({ identity, birth, address, document }: CustomerDetail): boolean {
  const texts = [identity.familyName, identity.name, birth.birthDate, document.number];
  const isListed = (code: string | undefined, list: object) => !code || code in list;
  return (
    texts.every(Boolean) &&
    isListed(identity.nationality, NATIONALITIES) &&
    isListed(address.country, COUNTRIES)
  );
}

/**
 * A photo counts if its decoded bytes start with ffd8 and end with ffd9, as a JPEG's do. The count
 * must match exactly: for a CNI, one JPEG and one PNG make 1 of 2 and fail, and so do three JPEGs.
 * A missing type has no pages and fails too.
 */
function hasPhotos({ type = '', encryptedPhotos = [] }: CustomerDetail['document']): boolean {
  const pages = Object.keys(DOCUMENTS[type]?.pages ?? {});
  const isJpeg = (content = '') => /^ffd8.*ffd9$/.test(Buffer.from(content, 'base64').toString('hex'));
  const photos = encryptedPhotos.filter(({ base64Content }) => isJpeg(base64Content));
  return pages.length > 0 && photos.length === pages.length;
}

endpoint('/self-subscription/save-customer', (call) => {
  const { customer, body, say } = call;
  if (customer.secretCode) refuse(400, 'BR_100_400');
  // On failure safeParse leaves data undefined instead of throwing, so a malformed form gets the
  // same message as an incomplete one.
  const detail = CustomerDetail.safeParse(body).data;
  if (!detail || !isComplete(detail)) refuse(400, 400, say(MESSAGES.details));
  checkNumber(call, `225${detail.identity.phoneNumber}`);
  if (!hasPhotos(detail.document)) refuse(400, 400, say(MESSAGES.photos));
  // Stored only after every check, so a refused form leaves the file as it was. Encoding turns the
  // parsed values back into the input shape, which is what the first endpoint sends.
  customerFile(customer).detail = z.encode(CustomerDetail, detail);
  application(customer).creations += 1;
  // A signed contract needs no activation.
  if (detail.signature.encryptedSignature?.base64Content) openWallet(call);
  else sendActivationCode(call);
  return new Answer(201);
});

// Needs no form: customerFile makes up papers for whoever has a line, and openWallet takes the
// names from there.
endpoint('/brivon/self-subscription', (call) => {
  const { customer, say } = call;
  if (customer.secretCode) refuse(400, 'BR_100_400');
  if (!customer.hasLine) refuse(400, 400, say(MESSAGES.noLine));
  application(customer).creations += 1;
  openWallet(call);
  return new Answer(201);
});

/** These two name the customer without the dial code. */
function applicationOf(call: SignedIn) {
  checkNumber(call, `225${call.rest}`);
  const state = application(call.customer);
  // Returns the kept object itself, since activate-customer counts its failed tries on it.
  return state.creations ? state : refuse(404, 404, call.say(MESSAGES.noRequest));
}

endpoint('/self-subscription/send-new-otp/*', (call) => {
  applicationOf(call);
  sendActivationCode(call);
});

endpoint('/self-subscription/activate-customer/*', (call) => {
  const state = applicationOf(call);
  // Without the first test, an empty code would match when none has been sent.
  const isRight = state.activationCode !== '' && call.body.activationCode === state.activationCode;
  // The third wrong code brings attempts to 3 and the message to ask for a new one. From then on
  // even the right code gets 412, until send-new-otp resets the count.
  if (isRight && state.attempts < MOST_ATTEMPTS) return openWallet(call);
  state.attempts += 1;
  const reason = call.say(state.attempts < MOST_ATTEMPTS ? MESSAGES.wrongCode : MESSAGES.attempts);
  // A header holds bytes: those of the text in UTF-8.
  return new Answer(412, {}, { errorMessages: Buffer.from(reason).toString('latin1') });
});

// Here the path holds the whole number, dial code included, so it is compared as it is. The fields
// are only renamed to what changeSecretCode takes.
endpoint('/self-subscription/change-password/*', (call) => {
  checkNumber(call, call.rest);
  const {
    encryptionSequence: em,
    actualPasswordEncrypted: secret,
    newPasswordEncrypted: newSecret,
  } = call.body;
  changeSecretCode(call, { em, secret, newSecret });
  return new Answer(204);
});
