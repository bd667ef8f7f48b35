/*
 * Checks both sources of `NetworkStatus`: a phone's plugin and a browser's window events.
 */
import { TestBed } from '@angular/core/testing';
import { fakePlatform } from '../../../testing/fake-platform';
import { NetworkStatus } from './network-status';

describe('NetworkStatus', () => {
  it("follows a phone's own report", async () => {
    let report: (status: { connected: boolean }) => void = () => undefined;
    const Network = {
      // Keeps the service's listener, so that the test can play the phone's report later.
      addListener: async (_event: string, listener: typeof report) => void (report = listener),
      getStatus: async () => ({ connected: false }),
    };
    fakePlatform('android', { network: { Network } });
    const { online } = TestBed.inject(NetworkStatus);
    // Nobody can await the service's start, hence the waiting. The false comes from `getStatus`,
    // which is asked after the listener is in place.
    await vi.waitFor(() => expect(online()).toBe(false));
    report({ connected: true });
    expect(online()).toBe(true);
  });

  it("follows the browser's events elsewhere", () => {
    fakePlatform('desktop');
    const { online } = TestBed.inject(NetworkStatus);
    dispatchEvent(new Event('offline'));
    expect(online()).toBe(false);
    dispatchEvent(new Event('online'));
    expect(online()).toBe(true);
  });
});
