import { Markup } from '../text/markup';

/** An entry of the option popover. A text may be a key of the language file; other plain text shows as it is. */
export class PopoverOption<Id = unknown> {
  constructor(
    readonly id: Id,
    readonly title: string | Markup,
    readonly subtitle?: string | Markup,
  ) {}
}
