import { readFileSync } from 'node:fs';

const texts = JSON.parse(readFileSync(new URL('../public/assets/i18n/pt.json', import.meta.url), 'utf8'));
const looksLikeKey = /^[A-Z][A-Z_]*(\.[A-Z\d_]+)*\.[A-Z\d_]*[A-Z\d]$/;
const isKnown = (key) => key.split('.').reduce((part, name) => part?.[name], texts) !== undefined;

/**
 * ESLint rule: a text key that the language file lacks would show itself to the staff. Keys put together from parts
 * and the messages of the server, which are only compared, are not looked at.
 */
export const knownTextKeys = {
  meta: { type: 'problem', messages: { unknown: 'The language file has no text for {{key}}' }, schema: [] },
  create(context) {
    const check = (node) => {
      const { value, parent } = node;
      if (typeof value === 'string' && looksLikeKey.test(value) && !isKnown(value) && parent?.type !== 'BinaryExpression') {
        context.report({ node, messageId: 'unknown', data: { key: value } });
      }
    };
    return { Literal: check, LiteralPrimitive: check, TextAttribute: check };
  },
};
