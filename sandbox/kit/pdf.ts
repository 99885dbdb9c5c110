import { encode } from 'uqr';
import type { Language, Said } from './kit';

/** In which language a document is written: its fonts have no Arabic letters. */
export const pdfLanguage = (language: Language) => (language === 'ar' ? 'en' : language);

/** "Montant : 2 500 FCFA", in English "Amount: 2 500 FCFA". */
export const pdfLine = (language: Language, label: Said, value: string): string =>
  `${label[language]}${language === 'fr' ? ' :' : ':'} ${value}`;

/** Latin text as the standard fonts of PDF read it; what they lack is left out. */
const escaped = (line: string) =>
  line
    .replace(/[’‘]/g, "'")
    .replace(/[^\x20-\xff]/g, '')
    .replace(/[\\()]/g, '\\$&');

interface Page {
  title: string;
  lines: string[];
  /** The text of a QR code below the lines. */
  code?: string;
}

const MODULE = 10;

function contentOf({ title, lines, code }: Page): string {
  const text = lines.map((line) => `0 -24 Td (${escaped(line)}) Tj`).join('\n');
  const squares = (code ? encode(code).data : []).flatMap((row, y) =>
    row.flatMap((isDark, x) =>
      isDark ? `${56 + x * MODULE} ${580 - y * MODULE} ${MODULE} ${MODULE} re` : [],
    ),
  );
  const words = `BT /F1 20 Tf 56 760 Td (${escaped(title)}) Tj /F2 12 Tf 0 -16 Td\n${text}\nET`;
  return code ? `${words}\n${squares.join(' ')} f` : words;
}

/** A one-page document with a title and lines, as the base64 text that downloads answer with. */
export const pdf = (title: string, lines: string[]): string => pdfWithCodes([{ title, lines }]);

/** The same with any number of pages. */
export function pdfWithCodes(pages: Page[]): string {
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${pages.map((_, index) => `${5 + 2 * index} 0 R`).join(' ')}] /Count ${pages.length} >>`,
    font('Helvetica-Bold'),
    font('Helvetica'),
    ...pages
      .map(contentOf)
      .flatMap((content, index) => [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents ${6 + 2 * index} 0 R /Resources << /Font << /F1 3 0 R /F2 4 0 R >> >> >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ]),
  ];

  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const end = file.length;
  const size = objects.length + 1;
  file += `xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}`;
  file += `trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${end}\n%%EOF\n`;
  return Buffer.from(file, 'latin1').toString('base64');
}
