/** A member of an enumeration that travels as its `code`. */
export interface CodedMember {
  readonly code: string | number;
}

/** The member with that code (same type and value), or nothing. */
export function getEnumByCod<M extends CodedMember>(code: unknown, members: Readonly<Record<string, M>>): M | undefined {
  return Object.values(members).find((member) => member.code === code);
}

/** The member, whether the value is a bare code or a member (also a copy of one) already. */
export function toMember<M extends CodedMember>(value: unknown, members: Readonly<Record<string, M>>): M | undefined {
  const code = typeof value === 'object' && value !== null ? (value as CodedMember).code : value;
  return getEnumByCod(code, members);
}

/**
 * What a record is built from: a received one, where members are still codes and dates texts, or parts of another.
 * The names are checked, the values are the constructor's to bring into shape.
 */
export type Received<Model> = { readonly [Name in keyof Model]?: unknown };
