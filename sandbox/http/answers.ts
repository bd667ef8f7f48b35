/** What a handler returns when plain JSON with status 200 is not enough. */
export class Answer {
  readonly status: number;
  readonly body: unknown;
  readonly headers: Record<string, string>;

  constructor(status: number, body?: unknown, headers: Record<string, string> = {}) {
    this.status = status;
    this.body = body;
    this.headers = headers;
  }
}

/** The answer to a create call; the client reads the new id from the end of `Location`. */
export function created(path: string, id: number | string): Answer {
  return new Answer(201, { id }, { Location: `/api/${path}/${id}` });
}

/** A spreadsheet. Cells that a spreadsheet would run as a formula are disarmed. */
export function csv(header: string[], rows: (string | number | undefined)[][]): Answer {
  const cell = (value: string | number | undefined): string => {
    const text = String(value ?? '');
    const safe = typeof value === 'string' && /^[=+\-@\t\r]/.test(text) ? `'${text}` : text;
    return `"${safe.replaceAll('"', '""')}"`;
  };
  const lines = [header, ...rows].map((row) => row.map(cell).join(';'));
  return new Answer(200, `\uFEFF${lines.join('\r\n')}\r\n`, { 'Content-Type': 'text/csv; charset=utf-8' });
}

/** Thrown anywhere in a handler, becomes the failed answer `{ requestId, message, erros? }`. */
export class Refusal extends Error {
  readonly status: number;
  /** What the message speaks of, such as a sector's name. */
  readonly erros: string | number | undefined;

  constructor(status: number, message: string, erros?: string | number) {
    super(message);
    this.status = status;
    this.erros = erros;
  }
}

/** A rule of the business forbids it; `message` is a key of the language file or a ready Portuguese text. */
export const refused = (message: string, erros?: string | number): Refusal => new Refusal(412, message, erros);
export const malformed = (message: string): Refusal => new Refusal(400, message);
export const unauthorized = (message: string): Refusal => new Refusal(401, message);
/** 412, not 403: the console reloads itself on a 403. */
export const denied = (): Refusal => new Refusal(412, 'ERRORS.ACCESS_DENIED');
