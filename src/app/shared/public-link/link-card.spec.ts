/*
 * Opens the editor of the card and presses save, with a service that succeeds, loses its answer or
 * refuses. What counts is how often the card asks to be read again and whether the editor is still
 * there afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { Attempts } from '../../core/attempts';
import { Notices } from '../../core/notices/notices';
import { ApiError } from '../../core/rest/api-error';
import { Environment } from '../../core/settings';
import { StoreService } from '../../services/store/store.service';
import { LinkCard } from './link-card';

const { mode } = Environment;
// Outside production the card only shows a notice in place of its editor. `Environment` is one
// object for all its importers, so the former mode is put back after each case.
beforeEach(() => void (Environment.mode = 'PROD'));
afterEach(() => void (Environment.mode = mode));

/**
 * The card needs only this of `Attempts.run`: true when the work resolved, false when it threw.
 */
const succeeds = async (work: () => Promise<unknown>) => {
  try {
    await work();
    return true;
  } catch {
    return false;
  }
};

it.each([
  ['saved', undefined, 1, false],
  ['of a lost answer is read again and stays in the editor', new ApiError(0, ''), 1, true],
  ['refused stays in the editor', new ApiError(412, 'Em uso'), 0, true],
])('a short link %s', async (_, failure, reads, stays) => {
  const saveShortLink = vi.fn(() => (failure ? Promise.reject(failure) : Promise.resolve()));
  TestBed.configureTestingModule({
    providers: [
      { provide: Attempts, useValue: { run: succeeds } },
      { provide: Notices, useValue: { showToast: vi.fn() } },
      { provide: StoreService, useValue: { saveShortLink } },
    ],
  });
  const fixture = TestBed.createComponent(LinkCard);
  const inputs = { link: 'https://x.example', owner: { placeId: 11 }, shortLink: { slashtag: 'vila' } };
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  const saved = vi.fn();
  fixture.componentInstance.saved.subscribe(saved);
  const press = async (label: string) => {
    // The save button is found only once the editor has been rendered, so each press waits before
    // its search as well as after the click.
    await fixture.whenStable();
    const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('ion-button')];
    buttons.find(({ textContent }) => textContent.includes(label))?.click();
    await fixture.whenStable();
  };

  await press('link curto');
  await press('Salvar link');
  // Nothing is typed: 'vila' comes from the current record. The `true` follows from the owner
  // having a `placeId`.
  expect(saveShortLink).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ newSlashtag: 'vila', placeId: 11 }), true);
  expect(saved).toHaveBeenCalledTimes(reads);
  expect((fixture.nativeElement as HTMLElement).querySelector('.editor') !== null).toBe(stays);
});
