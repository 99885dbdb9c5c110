import { BasicRichText, BasicText, type TextType } from '../text/text';
import type { Samples } from './samples';

const types: TextType[] = [
  'displayLarge',
  'displayMedium',
  'displaySmall',
  'headlineLarge',
  'headlineMedium',
  'headlineSmall',
  'headlineSmallCustom1',
  'titleLarge',
  'titleCustom1',
  'titleMedium',
  'titleSmall',
  'bodyLarge',
  'bodyMedium',
  'bodySmall',
  'labelLarge',
  'labelMedium',
  'labelMediumCustom',
  'labelSmall',
  'labelSmallCustom',
];

const long =
  'Votre solde est mis à jour après chaque opération. <b>Rien ne quitte votre compte</b> sans votre code secret &amp; votre accord.';

export const samples: Samples = {
  'Every style': () => types.map((type) => <BasicText key={type} textType={type} text={type} />),
  'One line, two lines': () => (
    <>
      <BasicText textType="bodyMedium" text={long} maxLines={1} />
      <BasicText textType="bodyMedium" text={long} maxLines={2} />
    </>
  ),
  'An amount and its currency': () => (
    <BasicRichText
      text="12 500"
      textType="headlineSmallCustom1"
      secondText="MAD"
      secondTextType="labelMedium"
    />
  ),
  'An old price': () => (
    <BasicRichText
      text="49"
      textType="titleMedium"
      secondText="MAD"
      secondTextType="bodySmall"
      color="var(--on-surface-variant)"
      isLineThrough
    />
  ),
  العربية: () => (
    <BasicText textType="bodyLarge" text="رصيدك محدّث بعد كل عملية ولا يخرج شيء من حسابك دون رمزك السري." />
  ),
};
