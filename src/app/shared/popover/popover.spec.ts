/*
 * Mounts the menu with a stubbed navigator and a single known text, then checks how titles are
 * rendered, which row is marked, where the arrow keys lead and what a sort menu shows instead. The
 * tests share `open`, which sets the inputs before the first change detection and then gathers the
 * buttons, so `rows` has the order of `actionOptions`.
 */
import { TestBed } from '@angular/core/testing';
import { PopoverOption } from '../../core/model/popover-option';
import { Navigator } from '../../core/navigation/navigator';
import { html } from '../../core/text/markup';
import { Texts } from '../../core/text/texts';
import { Popover } from './popover';

function open(params: object) {
  const close = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: Navigator, useValue: { close } }] });
  TestBed.inject(Texts).use({ GENERAL: { DELETE: 'Excluir' } });
  const fixture = TestBed.createComponent(Popover);
  Object.entries(params).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.detectChanges();
  const host = fixture.nativeElement as HTMLElement;
  return { close, host, rows: [...host.querySelectorAll('button')], popover: fixture.componentInstance };
}

describe('Popover', () => {
  const actionOptions = [
    new PopoverOption(0, 'GENERAL.DELETE'),
    new PopoverOption('A', 'Bar <b>do</b> Zé'),
    new PopoverOption('B', html`Mesa <b>${'<7>'}</b>`, 'GENERAL.DELETE'),
  ];

  it('looks texts up, renders only markup of our own and hands the same record back', () => {
    // The id 0 is falsy, so the first row is marked only as long as ids are compared with `===`
    // and not by truthiness.
    const { close, host, rows } = open({ actionOptions, header: 'GENERAL.DELETE', itemSelected: { id: 0 } });
    expect(rows.map((row) => row.querySelector('.title')?.textContent)).toEqual(['Excluir', 'Bar <b>do</b> Zé', 'Mesa <7>']);
    expect(rows[2].querySelector('b')?.textContent).toBe('<7>');
    expect(rows[2].querySelector('small')?.textContent).toBe('Excluir');
    expect(host.querySelector('h2')?.textContent).toBe('GENERAL.DELETE');
    expect(rows.map((row) => row.ariaCurrent ?? row.getAttribute('aria-current'))).toEqual(['true', null, null]);
    rows[0].click();
    expect(close.mock.calls[0][1]).toBe(actionOptions[0]);
  });

  it('lets the arrow keys go from the current option to the next', () => {
    const { host, rows, popover } = open({ actionOptions, itemSelected: { id: 'A' } });
    // Called by hand, as the component is mounted here without the Ionic overlay that would do so.
    // It focuses the marked row, index 1.
    popover.ionViewDidEnter();
    const press = (key: string) => {
      document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
      return rows.indexOf(host.ownerDocument.activeElement as HTMLButtonElement);
    };
    // From 1, down leads to 2, where the next down finds no row and stays. Up leads to 1, then 0;
    // the last one asks for index -1, which is no row either.
    expect(['ArrowDown', 'ArrowDown', 'ArrowUp', 'ArrowUp', 'ArrowUp'].map(press)).toEqual([2, 2, 1, 0, 0]);
  });

  it('shows the order of a sort menu in place of a mark', () => {
    const { host, rows } = open({ actionOptions, itemSelected: { id: 'A' }, orderBy: { key: 'A', order: 'desc' } });
    expect(host.querySelector('[aria-current]')).toBeNull();
    expect(rows.map((row) => row.querySelector('.arrows')?.className)).toEqual(['arrows', 'arrows desc', 'arrows']);
  });
});
