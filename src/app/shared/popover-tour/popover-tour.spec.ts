/*
 * Renders one tour step with a stubbed navigator and checks the bold text of its description, the
 * button's label with and without a next step, and what a click passes to `close`.
 */
import { TestBed } from '@angular/core/testing';
import { Navigator } from '../../core/navigation/navigator';
import { html } from '../../core/text/markup';
import { PopoverTour } from './popover-tour';

describe('PopoverTour', () => {
  it.each([
    ['changestatus', 'Próximo'],
    [undefined, 'Ok, vamos lá!'],
  ])('with the next step %s offers "%s" and hands its step back', (nextStep, label) => {
    const close = vi.fn();
    TestBed.configureTestingModule({ providers: [{ provide: Navigator, useValue: { close } }] });
    const step = {
      title: 'Publique!',
      description: html`Comece as suas <b>vendas</b>!`,
      nextStep,
    };
    const fixture = TestBed.createComponent(PopoverTour);
    fixture.componentRef.setInput('step', step);
    fixture.detectChanges();
    const host = fixture.nativeElement as HTMLElement;
    expect(host.querySelector('p b')?.textContent).toBe('vendas');
    const button = host.querySelector('button') as HTMLButtonElement;
    expect(button.textContent).toBe(label);
    button.click();
    // The first argument is the component's own element, the second what is handed back; `toBe`
    // accepts only the very object set as input, not a copy.
    expect(close.mock.calls[0][1]).toBe(step);
  });
});
