import { pdf } from './pdf';

const documents = new Map<string, string>();

/** A PDF that anybody may fetch. Answers with its address, for the `itemId` of a destination to "/PdfPagePath". */
export function publicDocument(name: string, title: string, lines: string[]): string {
  const path = `/documents/${name}.pdf`;
  documents.set(path, pdf(title, lines));
  return `/api${path}`;
}

export function documentAt(path: string): Response | undefined {
  const content = documents.get(path);
  if (content)
    return new Response(Buffer.from(content, 'base64'), { headers: { 'content-type': 'application/pdf' } });
}
