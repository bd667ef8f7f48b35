const ENTITIES: Readonly<Record<string, string>> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

export const escapeHtml = (text: unknown): string => String(text ?? '').replace(/[&<>"']/g, (sign) => ENTITIES[sign]);

/** Text that may be rendered as markup. Only `html` and the language file make it. */
export class Markup {
  constructor(readonly html: string) {}
}

/**
 * Markup of our own with values from anywhere: each value is escaped, unless it is markup itself.
 * @example html`Excluir <b>${product.name}</b>?`
 */
export function html(parts: TemplateStringsArray, ...values: unknown[]): Markup {
  const render = (value: unknown) => (value instanceof Markup ? value.html : escapeHtml(value));
  return new Markup(parts.reduce((text, part, index) => text + render(values[index - 1]) + part));
}
