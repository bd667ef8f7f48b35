import type { PageName } from '../../core/navigation/page-names';

/** Running text: plain, set in bold, or leading to a page of the console or outside. */
export type Phrase =
  string | { bold: string } | { text: string; site: string } | { text: string; page: PageName; params: Record<string, unknown> };

/** What an article is made of, from top to bottom. */
export type Block =
  | { heading: string }
  | { phrases: readonly Phrase[] }
  | { list: readonly (readonly Phrase[])[] }
  /** In a green box with a bulb. */
  | { hint: readonly Phrase[] }
  /** As wide as the page, cut to a banner, or in the text; some are enlarged by a tap. */
  | { picture: string; text: string; look?: 'banner' | 'zoom' };

export interface TipArticle {
  /** Its own part of the key that `TipsItem` is opened with. */
  key: string;
  label: string;
  blocks: readonly Block[];
}

export interface TipTopic {
  key: string;
  title: string;
  subtitle: string;
  articles: readonly TipArticle[];
}

export const bold = (text: string): Phrase => ({ bold: text });
