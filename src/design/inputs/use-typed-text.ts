import { type ChangeEvent, type CompositionEvent, useRef, useState } from 'react';

export type TextControl = HTMLInputElement | HTMLTextAreaElement;

/**
 * What a text control shows, and when its page hears of it. `read` makes the page's text of what stands in the control.
 *
 * A phone's keyboard has no keys: it writes a word into the control, and goes on changing it until the word is finished.
 * Whatever else changed it meanwhile would have the word stand there twice. So until then the control keeps what the
 * keyboard has written, unless the page itself gives it another text, such as none after sending. `pageText` is what the
 * page holds, where the control shows more of it than that.
 */
export function useTypedText<Control extends TextControl>(
  value: string,
  onChanged: ((text: string) => void) | undefined,
  read: (control: Control, event: Partial<InputEvent>) => string,
  pageText = value,
) {
  // `known` is the page's text so far: its state holder tells of the new one only after the event.
  const [typed, setTyped] = useState<{ shown: string; text: string; known: string }>();
  if (typed && pageText !== typed.known)
    setTyped(value === typed.text ? { ...typed, known: pageText } : undefined);

  // A page that closes the keyboard as soon as it hears of a whole code has the word finished in that very moment.
  const told = useRef(value);
  told.current = value;

  const take = (control: Control, event: Partial<InputEvent> = {}) => {
    const text = read(control, event);
    setTyped({ shown: event.isComposing ? control.value : text, text, known: pageText });
    if (text !== told.current) {
      told.current = text;
      onChanged?.(text);
    }
    if (!event.isComposing) queueMicrotask(() => setTyped(undefined));
  };

  return {
    /** Reads the control anew. */
    take,
    /** Whether the keyboard's word isn't finished yet. */
    isOpen: typed !== undefined,
    control: {
      value: typed?.shown ?? value,
      onChange: ({ currentTarget, nativeEvent }: ChangeEvent<Control>) =>
        take(currentTarget, nativeEvent as InputEvent),
      onCompositionEnd: ({ currentTarget }: CompositionEvent<Control>) => take(currentTarget),
    },
  };
}
