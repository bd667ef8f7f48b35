/*
 * Enters the login page on a faked iOS device and expects the status bar to be given the LIGHT
 * style.
 */
import { TestBed } from '@angular/core/testing';
import { Navigator } from '../../core/navigation/navigator';
import { Notices } from '../../core/notices/notices';
import { UserService } from '../../core/session/user.service';
import { fakePlatform } from '../../../testing/fake-platform';
import { Login } from './login';

it('keeps the status bar of phones readable above its white page', async () => {
  const setStyle = vi.fn().mockResolvedValue(undefined);
  // Has to come before the component is built, since Login reads device.isNative in a field.
  fakePlatform('ios', { statusBar: { StatusBar: { setStyle }, Style: { Light: 'LIGHT' } } });
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigator, useValue: {} },
      { provide: Notices, useValue: {} },
      { provide: UserService, useValue: { removeUser: vi.fn() } },
    ],
  });
  // Without template and imports, only the class is under test.
  TestBed.overrideComponent(Login, { set: { template: '', imports: [] } });
  TestBed.createComponent(Login).componentInstance.ionViewWillEnter();
  // The style may be set after ionViewWillEnter() has returned, so the check is repeated until it
  // holds.
  await vi.waitFor(() => expect(setStyle).toHaveBeenCalledWith({ style: 'LIGHT' }));
});
