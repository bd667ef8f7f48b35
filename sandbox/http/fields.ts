import { malformed } from './answers.ts';

type Values = Record<string, unknown>;

const isRecord = (value: unknown): value is Values => typeof value === 'object' && value !== null && !Array.isArray(value);

/** Typed reading of what a client sent; a field of the wrong kind answers 400 and names itself. */
export class Fields {
  readonly values: Values;

  constructor(values: Values) {
    this.values = values;
  }

  /** True when the field was sent, even as null or empty. */
  has(name: string): boolean {
    return Object.hasOwn(this.values, name);
  }

  maybeText(name: string): string | undefined {
    const value = this.values[name];
    if (value === undefined || value === null || value === '') return undefined;
    if (typeof value === 'object') throw malformed(`Campo inválido: ${name}`);
    return String(value);
  }

  text(name: string): string {
    return this.maybeText(name) ?? this.missing(name);
  }

  maybeNumber(name: string): number | undefined {
    const text = this.maybeText(name);
    if (text === undefined) return undefined;
    const number = Number(text);
    if (!Number.isFinite(number)) throw malformed(`Campo inválido: ${name}`);
    return number;
  }

  number(name: string): number {
    return this.maybeNumber(name) ?? this.missing(name);
  }

  flag(name: string): boolean {
    return this.values[name] === true || this.values[name] === 'true';
  }

  /** A list sent as JSON, as "a,b" or as a repeated query key. */
  texts(name: string): string[] {
    const value = this.values[name];
    const parts = Array.isArray(value) ? value.map(String) : (this.maybeText(name)?.split(',') ?? []);
    return parts.filter((part) => part !== '');
  }

  /** The named texts that were sent, an emptied one as "". */
  pick<K extends string>(...names: readonly K[]): Partial<Record<K, string>> {
    const sent = names.filter((name) => this.values[name] !== undefined && this.values[name] !== null);
    return Object.fromEntries(sent.map((name) => [name, this.maybeText(name) ?? ''])) as Partial<Record<K, string>>;
  }

  record(name: string): Fields {
    const value = this.values[name];
    return isRecord(value) ? new Fields(value) : this.missing(name);
  }

  records(name: string): Fields[] {
    return toRecords(this.values[name] ?? [], name);
  }

  private missing(name: string): never {
    throw malformed(`Campo obrigatório: ${name}`);
  }
}

export function toRecords(value: unknown, name: string): Fields[] {
  if (!Array.isArray(value) || !value.every(isRecord)) throw malformed(`Lista inválida: ${name}`);
  return value.map((item) => new Fields(item));
}

export function toFields(value: unknown): Fields {
  return new Fields(isRecord(value) ? value : {});
}
