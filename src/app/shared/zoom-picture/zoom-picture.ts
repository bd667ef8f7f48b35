import { Component, DestroyRef, ElementRef, inject, input, viewChild } from '@angular/core';
import { OverlayStack } from '../../core/navigation/overlay-stack';

/**
 * A picture that a tap shows on the whole screen; another tap, Escape or a step back closes it.
 * @example <zoom-picture source="assets/img/print_helper.png" text="Janela de impressão" />
 */
@Component({
  selector: 'zoom-picture',
  template: `
    <button type="button" class="picture" aria-label="Ampliar a imagem" (click)="presentImage()">
      <img [src]="source()" [alt]="text()" />
    </button>
    <dialog #viewer aria-label="Imagem ampliada" (close)="uncover?.()">
      <button type="button" aria-label="Fechar a imagem" (click)="viewer.close()" (keydown.escape)="$event.stopPropagation()">
        <img [src]="source()" alt="" />
      </button>
    </dialog>
  `,
  styleUrl: './zoom-picture.css',
})
export class ZoomPicture {
  private readonly overlays = inject(OverlayStack);
  private readonly viewer = viewChild.required<ElementRef<HTMLDialogElement>>('viewer');
  readonly source = input.required<string>();
  /** What it shows, for those who don't see it. */
  readonly text = input.required<string>();
  protected uncover?: () => void;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.uncover?.());
  }

  protected presentImage(): void {
    const viewer = this.viewer().nativeElement;
    this.uncover = this.overlays.cover(async () => viewer.close());
    viewer.showModal();
  }
}
