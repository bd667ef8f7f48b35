import { afterNextRender, Component, DestroyRef, ElementRef, inject, input, model, viewChild } from '@angular/core';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';

/**
 * A search among what is listed; its text follows once the typing pauses.
 * @example <search-bar [(text)]="searchText" />
 */
@Component({
  selector: 'search-bar',
  template: `
    <ion-searchbar
      mode="ios"
      cancelButtonText="Cancelar"
      [placeholder]="placeholder()"
      [showCancelButton]="cancel()"
      [debounce]="pause()"
      [value]="text()"
      (ionInput)="text.set($event.target.value ?? '')"
      (ionCancel)="text.set('')"
      (keydown.tab)="skipCancel()"
    />
  `,
  styles: `
    :host {
      display: block;
    }
    ion-searchbar {
      --background: var(--surface);
      --cancel-button-color: var(--cancel-color, var(--primary-text));
      min-height: var(--search-height, 60px);
      padding: 0;
    }
  `,
  imports: [IonSearchbar],
})
export class SearchBar {
  readonly text = model.required<string>();
  readonly placeholder = input('Pesquisar');
  /** How long the typing rests before the text follows, in milliseconds. */
  readonly pause = input(500);
  /** When "Cancelar" shows. */
  readonly cancel = input<'focus' | 'always'>('focus');
  private readonly destroyRef = inject(DestroyRef);
  private readonly bar = viewChild.required<IonSearchbar, ElementRef<HTMLIonSearchbarElement>>(IonSearchbar, {
    read: ElementRef,
  });

  constructor() {
    afterNextRender(() => {
      // made ahead of the list that it belongs to, it has no field before it is shown
      const shown = new ResizeObserver(([{ contentRect }]) => {
        if (contentRect.width) {
          shown.disconnect();
          void this.nameControls();
        }
      });
      shown.observe(this.bar().nativeElement);
      this.destroyRef.onDestroy(() => shown.disconnect());
    });
  }

  /** It goes with the focus of the field, and would take the keyboard's place on the page with it. */
  protected skipCancel(): void {
    const button = this.bar().nativeElement.querySelector<HTMLElement>('.searchbar-cancel-button');
    if (button && this.cancel() === 'focus') {
      button.tabIndex = -1;
    }
  }

  /** The toolkit names them in English. */
  private async nameControls(): Promise<void> {
    const bar = this.bar().nativeElement;
    (await bar.getInputElement()).setAttribute('aria-label', this.placeholder());
    bar.querySelector('.searchbar-clear-button')?.setAttribute('aria-label', 'Limpar');
  }
}
