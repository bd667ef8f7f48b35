/*
 * Checks which way out `Outside` takes on each platform, and what it does when that way fails. The
 * plugins, `window.open` and the clipboard are mocks that all tests share; they succeed unless a
 * test says otherwise.
 */
import { TestBed } from '@angular/core/testing';
import { fakePlatform } from '../../../testing/fake-platform';
import { Environment } from '../settings';
import { Outside, ShareFailure } from './outside';

describe('Outside', () => {
  const openUrl = vi.fn<(options: { url: string }) => Promise<{ completed: boolean }>>();
  const open = vi.fn<(options: { url: string }) => Promise<void>>();
  const share = vi.fn<(options: object) => Promise<void>>();
  const writeText = vi.fn<(text: string) => Promise<void>>();
  const openWindow = vi.fn();

  // The platform is faked before the injection, because `Outside` takes its device and plugins
  // when it is created.
  const outside = (platform: Parameters<typeof fakePlatform>[0]): Outside => {
    fakePlatform(platform, {
      appLauncher: { AppLauncher: { openUrl } },
      browser: { Browser: { open } },
      share: { Share: { share } },
    });
    return TestBed.inject(Outside);
  };

  beforeEach(() => {
    // A reset drops the results along with the calls, so each is set anew. Without `completed:
    // true`, `openApp` would throw.
    openUrl.mockReset().mockResolvedValue({ completed: true });
    open.mockReset().mockResolvedValue(undefined);
    share.mockReset().mockResolvedValue(undefined);
    writeText.mockReset().mockResolvedValue(undefined);
    openWindow.mockReset();
    vi.stubGlobal('open', openWindow);
    vi.stubGlobal('navigator', { clipboard: { writeText } });
  });
  afterEach(() => vi.unstubAllGlobals());

  // The text must arrive encoded: "#" becomes %23, so "#12" reads %2312, and "&" becomes %26. Left
  // bare, "&" would end the text parameter and "#" the whole query.
  const QUERY = 'send?phone=5511999990000&text=Mesa%20%2312%20%26%20bar';
  // Each row has the platform, the addresses for the app launcher and those for new windows; an
  // empty list demands that this way stays unused.
  it.each([
    ['android', [`whatsapp://${QUERY}`], []],
    ['ios', [`${Environment.messagingWeb}/${QUERY}`], []],
    ['desktop', [], [`${Environment.messagingWeb}/${QUERY}`]],
  ] as const)('opens a conversation on %s', async (platform, apps, windows) => {
    await outside(platform).openWhatsApp('5511999990000', 'Mesa #12 & bar');
    expect(openUrl.mock.calls.map(([{ url }]) => url)).toEqual(apps);
    expect(openWindow.mock.calls.map(([url]) => url as string)).toEqual(windows);
  });

  it('opens a page in another app when there is no browser inside this one', async () => {
    open.mockRejectedValue(new Error('None here.'));
    await outside('android').openBrowser('https://tavimor.example/');
    expect(openUrl).toHaveBeenCalledWith({ url: 'https://tavimor.example/' });
  });

  it('fails when no app takes the address', async () => {
    // The launcher's call itself succeeds here; it is the false `completed` that `openApp` turns
    // into an error.
    openUrl.mockResolvedValue({ completed: false });
    await expect(outside('android').openApp('whatsapp://send')).rejects.toThrow();
  });

  it('shares from a phone, and copies the link when that fails', async () => {
    const phone = outside('ios');
    await phone.shareLink('https://loja.example/', 'Loja');
    expect(share).toHaveBeenCalledWith(expect.objectContaining({ text: 'Loja', url: 'https://loja.example/' }));
    // "Share canceled" matches the pattern for a closed share sheet, so `shareLink` ends quietly
    // and copies nothing.
    share.mockRejectedValueOnce(new Error('Share canceled'));
    await phone.shareLink('https://loja.example/', 'Loja');
    expect(writeText).not.toHaveBeenCalled();
    // "Refused." does not match it, so the link is copied first and the `ShareFailure` follows.
    share.mockRejectedValue(new Error('Refused.'));
    await expect(phone.shareLink('https://loja.example/', 'Loja')).rejects.toBeInstanceOf(ShareFailure);
    expect(writeText).toHaveBeenCalledWith('https://loja.example/');
  });
});
