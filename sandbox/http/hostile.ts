import { Answer } from './answers.ts';

/** Codes are in capitals, ids, days and addresses don't begin with one. */
const writtenByPeople = /^\p{Lu}[^<]*\p{Ll}[^<]*$/u;

/** For the scenario `hostile`: every text in an answer would run as markup on a screen that does not escape it. */
export function hostile(answer: Answer): Answer {
  if (typeof answer.body !== 'object' || answer.body instanceof Uint8Array) return answer;
  const spoil = (_: string, value: unknown): unknown =>
    typeof value === 'string' && writtenByPeople.test(value) ? `<b>${value}</b> & <img src=x onerror="alert(1)">` : value;
  return new Answer(answer.status, JSON.parse(JSON.stringify(answer.body), spoil), answer.headers);
}
