interface Upload {
  method?: string;
  headers?: HeadersInit;
  body: string | Blob;
  redirect?: RequestRedirect;
}

interface Watcher {
  signal: AbortSignal;
  onSent(bytes: number): void;
  onAnswer(): void;
}

/** `fetch` for a large body: that can't tell how much of it has gone out. */
export async function upload(
  address: URL,
  { method = 'POST', headers, body, redirect }: Upload,
  { signal, onSent, onAnswer }: Watcher,
): Promise<{ response: Response; content: ArrayBuffer }> {
  const request = new XMLHttpRequest();
  request.open(method, address);
  request.responseType = 'arraybuffer';
  for (const [name, value] of new Headers(headers)) request.setRequestHeader(name, value);
  signal.addEventListener('abort', () => request.abort());
  request.upload.onprogress = ({ loaded }) => onSent(loaded);
  request.onreadystatechange = () => {
    if (request.readyState === XMLHttpRequest.HEADERS_RECEIVED) onAnswer();
  };
  await new Promise((resolve) => {
    request.onloadend = resolve;
    request.send(body);
  });
  const { status, responseURL, response: content } = request;
  signal.throwIfAborted();
  if (!status || (redirect === 'error' && responseURL !== address.href)) throw new TypeError('No answer');
  const lines = request.getAllResponseHeaders().trim().split('\r\n');
  const answered = new Headers(
    lines.filter(Boolean).map((line) => line.split(/:(.*)/, 2) as [string, string]),
  );
  return { response: new Response(null, { status, headers: answered }), content };
}
