import type { Markup } from '../../core/text/markup';

/** What a `ModalCustomAlert` shows: only what is set. Texts are keys of the language file, or plain. */
export interface CustomAlertModel {
  /** The address of a picture. */
  image?: string;
  /** An icon that the opener added, in one of the theme's colours. */
  icon?: { name: string; color: string };
  title?: string;
  description?: string | Markup;
  /** Offers a conversation with that number (country code and digits). */
  whatsAppData?: { whatsAppButtonLabel: string; number: string; text: string };
  positiveLabel?: string;
  /** Leaves the dialog open: `Navigator.back` closes it. */
  positiveAction?: () => void;
  negativeLabel?: string;
  /** Runs before the dialog closes. */
  negativeAction?: () => void;
}
