import { useEffect, useState } from 'react';

/** What is typed, but for blanks at its ends, once the customer has paused for 400 ms. Nothing while they type. */
export function useSettled(typed: string): string | undefined {
  const text = typed.trim();
  const [settled, setSettled] = useState<string | undefined>(text);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(text), 400);
    return () => {
      clearTimeout(timer);
      setSettled(undefined);
    };
  }, [text]);
  return settled === text ? settled : undefined;
}

/** The same for a search, which needs three characters. */
export function useKeyword(text: string): string | undefined {
  const settled = useSettled(text);
  return text.trim().length >= 3 ? settled : undefined;
}
