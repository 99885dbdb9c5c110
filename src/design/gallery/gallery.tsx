import { useLayoutEffect, useState } from 'react';
import { type Language, setLanguage, useLanguage } from '@/l10n/texts';
import { applyTheme, type ThemeChoice } from '../foundation/theme';
import { families } from './samples';

const themes: ThemeChoice[] = ['device', 'light', 'dark'];
const languages: Language[] = ['en', 'fr', 'ar'];
const textSizes = ['100', '130', '200'];

/** What the gallery shows stands in its address: /gallery?family=text&theme=dark&language=ar&text=200 */
function useAddress(key: string, otherwise: string) {
  const [value, setValue] = useState(() => new URLSearchParams(location.search).get(key) ?? otherwise);
  return [
    value,
    (next: string) => {
      const address = new URL(location.href);
      address.searchParams.set(key, next);
      history.replaceState(null, '', address);
      setValue(next);
    },
  ] as const;
}

export function Gallery() {
  const [family, setFamily] = useAddress('family', 'all');
  const [theme, setTheme] = useAddress('theme', 'device');
  const [text, setText] = useAddress('text', '100');
  const [, setAddressLanguage] = useAddress('language', 'en');
  const language = useLanguage();
  useLayoutEffect(() => applyTheme(theme as ThemeChoice), [theme]);
  // A sample that takes the focus would open the gallery in its middle.
  useLayoutEffect(() => {
    document.getElementById('root')?.scrollTo(0, 0);
  }, []);
  document.documentElement.style.fontSize = `${text}%`;
  return (
    <>
      <header className="gallery-bar">
        <Choice
          label="Family"
          value={family}
          options={['all', ...families.map(({ name }) => name)]}
          onChange={setFamily}
        />
        <Choice label="Theme" value={theme} options={themes} onChange={setTheme} />
        <Choice
          label="Language"
          value={language}
          options={languages}
          onChange={(next) => {
            setAddressLanguage(next);
            setLanguage(next as Language);
          }}
        />
        <Choice label="Text %" value={text} options={textSizes} onChange={setText} />
      </header>
      <main className="gallery-samples">
        <h1>Gallery</h1>
        {families
          .filter(({ name }) => family === 'all' || family === name)
          .map(({ name, samples }) => (
            <section key={name} aria-label={name}>
              <h2>{name}</h2>
              {samples.map(([title, Sample]) => (
                <article key={title}>
                  <p className="gallery-title">{title}</p>
                  <Sample />
                </article>
              ))}
            </section>
          ))}
      </main>
    </>
  );
}

function Choice({
  label,
  value,
  options,
  onChange,
}: {
  label: string;
  value: string;
  options: string[];
  onChange: (value: string) => void;
}) {
  return (
    <label>
      {label}
      <select value={value} onChange={(event) => onChange(event.target.value)}>
        {options.map((option) => (
          <option key={option}>{option}</option>
        ))}
      </select>
    </label>
  );
}
