/*
 * Checks which address `RouteGuide` opens for one position. The faked launcher and `window.open`
 * write to the same list, so one expectation covers both ways. Each row has the platform, the
 * installed address schemes, the sheet entry to tap and the address expected.
 */
import { TestBed } from '@angular/core/testing';
import { fakePlatform } from '../../../testing/fake-platform';
import { ActionSheets, SheetAction } from '../notices/action-sheets';
import { Environment } from '../settings';
import { RouteGuide } from './route-guide';

describe('RouteGuide', () => {
  it.each([
    ['android', ['google.navigation:', 'waze:'], 'Waze', 'waze://?ll=-23.5,-46.6&navigate=yes'],
    ['ios', ['maps:'], 'Mapas', 'maps://?daddr=-23.5,-46.6'],
    ['ios', ['maps:'], 'Cancelar', undefined],
    ['android', [], undefined, 'geo:-23.5,-46.6?q=-23.5,-46.6'],
    ['desktop', [], undefined, `${Environment.mapsWeb}/maps/search/?api=1&query=-23.5,-46.6`],
  ] as const)('on %s with %o, choosing %s, opens %s', async (platform, installed, choice, address) => {
    const opened: string[] = [];
    const canOpenUrl = ({ url }: { url: string }) =>
      Promise.resolve({ value: installed.some((scheme) => url.startsWith(scheme)) });
    // `push` yields the new length, at least 1, so `completed` is true and `openApp` does not
    // throw.
    const openUrl = ({ url }: { url: string }) => Promise.resolve({ completed: !!opened.push(url) });
    fakePlatform(platform, { appLauncher: { AppLauncher: { canOpenUrl, openUrl } } });
    vi.spyOn(window, 'open').mockImplementation((url) => (opened.push(String(url)), null));
    const open = vi.fn((_title: string, actions: readonly SheetAction[]) => {
      expect(actions).toHaveLength(installed.length);
      // "Cancelar" is the text of no action, so nothing runs, as when the sheet is closed without
      // a choice.
      actions.find(({ text }) => text === choice)?.run();
      return Promise.resolve();
    });
    TestBed.overrideProvider(ActionSheets, { useValue: { open } });

    await TestBed.inject(RouteGuide).guideTo(-23.5, -46.6);
    expect(opened).toEqual(address ? [address] : []);
    // A row without a choice demands that no sheet appears.
    expect(open).toHaveBeenCalledTimes(choice ? 1 : 0);
  });
});
