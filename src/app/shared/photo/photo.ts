import { computed, Directive, input, linkedSignal } from '@angular/core';
import type { Picture } from '../../core/session/establishment';

/**
 * A stored picture or a new one (a data URL); without any, or when it can't be loaded, the fallback.
 * @example <img [photo]="product.photo" alt="" width="75" height="75" loading="lazy" />
 */
@Directive({
  selector: 'img[photo]',
  host: { '[src]': 'source()', '(error)': 'failed.set(true)' },
})
export class Photo {
  readonly photo = input.required<Picture | string | null | undefined>();
  readonly fallback = input('assets/img/ic_camera.png');

  private readonly address = computed(() => {
    const photo = this.photo();
    return typeof photo === 'string' ? photo : photo?.name;
  });
  protected readonly failed = linkedSignal({ source: this.address, computation: () => false });
  protected readonly source = computed(() => (this.failed() ? undefined : this.address()) || this.fallback());
}
