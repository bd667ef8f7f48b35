import { Notices } from '../../core/notices/notices';
import { getCustomPrefs, setPrefs } from '../../core/platform/preferences';

/**
 * Points to the quick set-up of hours, until the user wants to see it no more.
 * Yields whether the user wants to go there.
 * @param preference under which this device remembers that
 * @example if (await askQuickHours(this.notices, 'not_show_again_…')) await this.showModalConfigHours();
 */
export async function askQuickHours(notices: Notices, preference: string): Promise<boolean> {
  if (getCustomPrefs(preference)) {
    return false;
  }
  let wanted = false;
  let ticked = false;
  const inputs = [
    {
      type: 'checkbox' as const,
      label: 'não mostrar novamente',
      value: 'not_show_again',
      handler: ({ checked }: { checked?: boolean }) => (ticked = !!checked),
    },
  ];
  const buttons = [
    { text: 'GENERAL.OK_GOT_IT', role: 'cancel' },
    { text: 'GENERAL.CONFIG', handler: () => void (wanted = true) },
  ];
  await notices.openAlert('Dica!', 'GENERAL.QUICK_CONFIG_HOURS', buttons, { inputs, backdropDismiss: true });
  if (ticked) {
    setPrefs(preference, true);
  }
  return wanted;
}
