import type { SVGProps } from 'react';

const shapes = {
  back: <path d="M20 12H5m7-7-7 7 7 7" />,
  close: <path d="m6 6 12 12M18 6 6 18" />,
  cancel: (
    <>
      <circle cx="12" cy="12" r="9" fill="currentColor" />
      <path d="m9 9 6 6m0-6-6 6" stroke="var(--background)" />
    </>
  ),
  add: (
    <>
      <circle cx="12" cy="12" r="9" fill="currentColor" />
      <path d="M12 8v8m-4-4h8" stroke="var(--background)" />
    </>
  ),
  error: (
    <>
      <circle cx="12" cy="12" r="9" />
      <path d="M12 7.5V13m0 3.5v.01" />
    </>
  ),
  success: (
    <>
      <circle cx="12" cy="12" r="9" />
      <path d="m8 12.5 2.7 2.7L16 9.8" />
    </>
  ),
};

type Props = SVGProps<SVGSVGElement> & { shape: keyof typeof shapes; size?: number };

/** The few signs that must be there before any picture is loaded, in the colour of the text around them. */
export function Glyph({ shape, size = 24, ...rest }: Props) {
  return (
    <svg
      viewBox="0 0 24 24"
      width={size}
      height={size}
      fill="none"
      stroke="currentColor"
      strokeWidth="2"
      strokeLinecap="round"
      strokeLinejoin="round"
      aria-hidden="true"
      {...rest}
    >
      {shapes[shape]}
    </svg>
  );
}
