/*
 * Shows the given highlights as slides that can be swiped, picked by a button or left to turn by
 * timer. All three ways meet in the signal shown, the index of the current slide. The button on a
 * slide only emits its highlight; the parent decides where that leads.
 */
import { Component, DestroyRef, ElementRef, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { html, Markup } from '../../core/text/markup';
import { MarkupPipe } from '../../core/text/texts';
import { SwipeViews } from '../../shared/swipe-views/swipe-views';

export type Highlight = 'PIX_ORDERS' | 'WHATS_NEWS';

/**
 * Keyed by the whole Highlight type, so a new member without a slide here fails to compile.
 */
const SLIDES: Readonly<Record<Highlight, { image: string; title: string; description: Markup }>> = {
  PIX_ORDERS: {
    image: 'assets/img/pix.png',
    title: 'Pagamentos de Pedidos por Pix',
    description: html`Validação automática e segura! Taxa de 0,99% com recebimento em até <b>2 horas</b>!`,
  },
  WHATS_NEWS: {
    image: 'assets/img/whats-news.png',
    title: 'Você já viu?',
    description: html`Envie as notificações de Reservas e Fila de espera de forma <b>automática</b> pelo WhatsApp! Configure agora mesmo através do menu <b>Config. de notificações</b>.`,
  },
};
/**
 * In milliseconds, thus ten seconds a slide.
 */
const TURN = 10_000;

/** What the store could use and doesn't yet, one at a time. They turn by themselves, but not under a hand or the keyboard. */
@Component({
  selector: 'highlight-slides',
  template: `
    <swipe-views [(index)]="shown">
      @for (highlight of highlights(); track highlight) {
        @let slide = slides[highlight];
        <section>
          <img [src]="slide.image" alt="" width="120" height="120" />
          <div>
            <h2>{{ slide.title }}</h2>
            <p [innerHTML]="slide.description | markup"></p>
            <ion-button fill="outline" size="small" (click)="configure.emit(highlight)">Configurar agora</ion-button>
          </div>
        </section>
      }
    </swipe-views>
    @if (highlights().length > 1) {
      <nav aria-label="Novidades">
        @for (highlight of highlights(); track highlight) {
          <button
            type="button"
            [attr.aria-label]="slides[highlight].title"
            [attr.aria-current]="$index === shown() || null"
            (click)="shown.set($index)"
          ></button>
        }
      </nav>
    }
  `,
  styleUrl: './highlights.css',
  imports: [IonButton, MarkupPipe, SwipeViews],
})
export class HighlightSlides {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly highlights = input.required<readonly Highlight[]>();
  readonly configure = output<Highlight>();
  /**
   * Makes the constant reachable from the template.
   */
  protected readonly slides = SLIDES;
  protected readonly shown = signal(0);

  constructor() {
    const timer = setInterval(() => {
      // Asked at each tick instead of stopping the timer: a tick under the pointer or with focus
      // inside is skipped, and the next one tries again.
      if (!this.host.matches(':hover, :focus-within')) {
        // Wraps at the end: with two slides, 0 goes to 1 and 1 back to 0. The list's length is the
        // divisor, and home-news renders this component only for a list that isn't empty.
        this.shown.update((index) => (index + 1) % this.highlights().length);
      }
    }, TURN);
    // An interval outlives the component unless cleared, and would go on updating its signal.
    inject(DestroyRef).onDestroy(() => clearInterval(timer));
  }
}
