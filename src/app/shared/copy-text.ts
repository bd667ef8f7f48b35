import { inject } from '@angular/core';
import { Notices } from '../core/notices/notices';
import { Outside } from '../core/platform/outside';

/**
 * Copies a text to the clipboard and tells so. In a field or constructor.
 * @example protected readonly copy = copyText('Código copiado!');   // (click)="copy(code())"
 */
export function copyText(told = 'Copiado!'): (text: string) => Promise<void> {
  const outside = inject(Outside);
  const notices = inject(Notices);
  return async (text) => {
    try {
      await outside.copyToClipboard(text);
      notices.showToast(told, 800);
    } catch {
      notices.showToast('Falha ao copiar');
    }
  };
}
