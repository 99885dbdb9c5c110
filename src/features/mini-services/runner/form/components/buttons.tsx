import * as z from 'zod/mini';
import { openLink } from '@/core/open-link';
import { BasicButton } from '@/design/buttons/button';
import { opt, text } from '@/entities/codecs';
import { useStep } from '../../step-context';
import { type ComponentProps, kind } from '../component';
import styles from './buttons.module.css';

/** Every other state is enabled. */
const DISABLED = 1;
const ENABLED_IF_VALID = 3;

const Look = z.object({ state: z.optional(z.unknown()), action: text, text, theme: text });

/** One that may not act still takes the tap: it then shows what is missing. */
function FormButton({
  data,
  isValid,
  forceDisplayError,
  act,
}: ComponentProps<typeof Look> & { act: () => void }) {
  const mayAct = data.state !== DISABLED && (data.state !== ENABLED_IF_VALID || isValid);
  const buttonType = data.theme === 'outline' ? 'outlined' : data.theme === 'clear' ? 'text' : 'filled';
  return (
    <BasicButton
      label={data.text}
      buttonType={buttonType}
      buttonColor={buttonType === 'outlined' ? 'secondary' : 'primary'}
      className={`${styles.button} ${mayAct || buttonType === 'text' ? '' : styles.waiting}`}
      onPressed={mayAct ? act : forceDisplayError}
    />
  );
}

export const button = kind(z.extend(Look, { id: text, name: text }), function ComponentButton(props) {
  const { onBack, onExit } = useStep();
  const { action, name, id } = props.data;
  const act = () => {
    if (action === 'next') props.submit(name, id);
    else if (action === 'back') onBack();
    else if (action === 'exit') onExit();
  };
  return <FormButton {...props} act={act} />;
});

export const buttonLink = kind(
  z.extend(Look, { link: text, fallback: opt(text) }),
  function ComponentButtonLink(props) {
    const { onExit } = useStep();
    const { action, link, fallback } = props.data;
    const act = () => {
      const isOpened = openLink(link) || (fallback !== undefined && openLink(fallback));
      if (isOpened && action === 'open-and-exit') onExit();
    };
    return <FormButton {...props} act={act} />;
  },
);
