const en = {
  goBack: 'Go back',
  back: 'Back',
  exit: 'Exit',
  close: 'Close',
  continue: 'Continue',
  currency: 'Currency',
  /** Decides how dates are written. */
  locale: 'en' as 'en' | 'fr',
  noResult: 'No result',
  clickToEnlarge: 'Tap to enlarge',
  qrCode: 'QR code',
  scanQrCode: 'Scan a QR code',
  form: 'Form',
  slide: (number: number) => `Slide ${number}`,

  // Contact details
  address: 'Address',
  merchantCode: 'Merchant code',
  merchantCodeCopied: 'Merchant code copied to clipboard',
  phone: 'Phone',
  typeName: 'Type a name',
  chooseContactNumber: 'Choose the contact number',

  // Photos
  takePhoto: 'Take the photo',
  light: 'Light',
  photo: 'Your photo',
  verifyPhoto: 'Check the photo',
  verifyPhotoQuality: 'Check that the photo can be read. If not, take it again.',
  retakePhoto: 'Retake the photo',

  // Failures
  tryAgain: 'Try again',
  showMore: 'Show more',
  errorDetails: 'Error details',
  unknownError: 'Something went wrong. Please try again. If it happens again, please call customer service.',
  noNetwork: 'Check your internet connection, then try again.',
  unknownOutcome: 'We don’t know yet whether this went through. Check your history before you start again.',
  begunAnew: 'This has waited too long, and begins anew.',
  closedLate: 'This has waited too long, and is closed.',
  wentBack: 'This is the step before. What you entered there is kept.',
  answerArrived:
    'Your answer has arrived, but what comes next can’t be shown. A new secret code, for one, is valid by now: exit, and check before you start again.',
  earlierCounts:
    'What you had sent the first time had arrived, and can’t be changed any more. It counts, and not what you have just entered.',
  uploadFailed: 'Upload failed',
  uploadError: 'An error has occurred during file upload',

  // What is wrong with a field
  required: 'Field required',
  minLength: (length: number) => `Field must be at least ${length} characters`,
  maxLength: (length: number) => `Field must be at most ${length} characters`,
  minNumber: (number: number) => `Field must be greater than or equal to ${number}`,
  maxNumber: (number: number) => `Field must be less than or equal to ${number}`,
  amount: 'Field must be an amount',
  withoutDecimals: 'Field must be an amount without decimals',
  pattern: (pattern: string) => `Field must match the following: "${pattern}"`,
  upperCase: 'Field must contain at least one A-Z character',
  lowerCase: 'Field must contain at least one a-z character',
  digit: 'Field must contain at least one 0-9 character',
  specialCharacter: 'The field must contain a special character: !@#$%^&*',
  forbiddenCharacters: (characters: string) => `Field must not contain these characters: ${characters}`,
  authorizedCharacters: (characters: string) => `Field must contain only these characters: ${characters}`,
  earliestDate: (date: string) => `Field must be on or after ${date}`,
  latestDate: (date: string) => `Field must be on or before ${date}`,
  checked: 'Field must be checked',
  unchecked: 'Field must be unchecked',
};

const fr: typeof en = {
  goBack: 'Retour',
  back: 'Retour',
  exit: 'Quitter',
  close: 'Fermer',
  continue: 'Continuer',
  currency: 'Devise',
  locale: 'fr',
  noResult: 'Aucun résultat',
  clickToEnlarge: 'Touchez pour agrandir',
  qrCode: 'Code QR',
  scanQrCode: 'Scanner un code QR',
  form: 'Formulaire',
  slide: (number) => `Image ${number}`,

  // Contact details
  address: 'Adresse',
  merchantCode: 'Code marchand',
  merchantCodeCopied: 'Code marchand copié dans le presse-papiers',
  phone: 'Téléphone',
  typeName: 'Saisissez un nom',
  chooseContactNumber: 'Choisissez le numéro du contact',

  // Photos
  takePhoto: 'Prendre la photo',
  light: 'Lampe',
  photo: 'Votre photo',
  verifyPhoto: 'Vérifier la photo',
  verifyPhotoQuality: 'Vérifiez que la photo est lisible. Sinon, reprenez-la.',
  retakePhoto: 'Reprendre la photo',

  // Failures
  tryAgain: 'Réessayer',
  showMore: 'Afficher plus',
  errorDetails: 'Détails de l’erreur',
  unknownError:
    'Un problème est survenu. Veuillez réessayer. Si cela se reproduit, veuillez appeler le service client.',
  noNetwork: 'Vérifiez votre connexion internet, puis réessayez.',
  unknownOutcome:
    'Nous ne savons pas encore si l’opération a abouti. Vérifiez votre historique avant de recommencer.',
  begunAnew: 'Le service a attendu trop longtemps : il recommence au début.',
  closedLate: 'Le service a attendu trop longtemps : il est fermé.',
  wentBack: 'Vous voici à l’étape précédente. Ce que vous y aviez saisi est gardé.',
  answerArrived:
    'Votre réponse est bien arrivée, mais la suite ne peut pas s’afficher. Un nouveau code secret, par exemple, est déjà valable : quittez, et vérifiez avant de recommencer.',
  earlierCounts:
    'Votre premier envoi était bien arrivé, et ne peut plus être modifié. C’est lui qui compte, et non ce que vous venez de saisir.',
  uploadFailed: 'L’envoi a échoué',
  uploadError: 'Une erreur s’est produite lors de l’envoi du fichier',

  // What is wrong with a field
  required: 'Champ obligatoire',
  minLength: (length) => `Le champ doit contenir au moins ${length} caractères`,
  maxLength: (length) => `Le champ doit contenir au maximum ${length} caractères`,
  minNumber: (number) => `Le champ doit être supérieur ou égal à ${number}`,
  maxNumber: (number) => `Le champ doit être inférieur ou égal à ${number}`,
  amount: 'Le champ doit être un montant',
  withoutDecimals: 'Le champ doit être un montant sans décimales',
  pattern: (pattern) => `Le champ doit correspondre à : "${pattern}"`,
  upperCase: 'Le champ doit contenir au moins un caractère A-Z',
  lowerCase: 'Le champ doit contenir au moins un caractère a-z',
  digit: 'Le champ doit contenir au moins un caractère 0-9',
  specialCharacter: 'Le champ doit contenir un caractère spécial : !@#$%^&*',
  forbiddenCharacters: (characters) => `Le champ ne doit pas contenir ces caractères : ${characters}`,
  authorizedCharacters: (characters) => `Le champ ne doit contenir que ces caractères : ${characters}`,
  earliestDate: (date) => `Le champ doit être postérieur ou égal à ${date}`,
  latestDate: (date) => `Le champ doit être antérieur ou égal à ${date}`,
  checked: 'Le champ doit être coché',
  unchecked: 'Le champ ne doit pas être coché',
};

/** A mini-service speaks its own language, English or French, whatever the app's is. */
export const runnerTexts = { eng: en, fra: fr };
export type RunnerTexts = typeof en;
