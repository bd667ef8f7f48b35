import type { TipArticle, TipTopic } from '../tip-article';
import { earnMore } from './earn-more';
import { sellMore } from './sell-more';
import { serveBetter } from './serve-better';

export const tipTopics: readonly TipTopic[] = [sellMore, earnMore, serveBetter];

/** @param key of the topic and the article, joined by "?" */
export function findArticle(key: string): TipArticle | undefined {
  const [topic, article] = key.split('?');
  return tipTopics.find((known) => known.key === topic)?.articles.find((known) => known.key === article);
}
