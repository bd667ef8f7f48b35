import type { Locator, Page } from '@playwright/test';
import { expect, openFromMenu, type Sandbox, test } from './fixtures.ts';

type Call = <T>(method: string, path: string, body?: object) => Promise<T>;

/** Somebody in another window, who saves what the console on screen has read before. */
async function joinAs(sandbox: Sandbox): Promise<Call> {
  const { headers } = (await sandbox.requests()).findLast(({ headers }) => headers['authorization']?.startsWith('Bearer'))!;
  return async (method, path, body) => {
    const answer = await fetch(`${sandbox.url}/api/${path}`, {
      method,
      headers: {
        Authorization: headers['authorization'],
        'X-Api-Key': headers['x-api-key'],
        'Content-Type': 'application/json',
      },
      body: body && JSON.stringify(body),
    });
    expect(answer.ok, path).toBe(true);
    const text = await answer.text();
    return text ? JSON.parse(text) : undefined;
  };
}

interface Day {
  idDayOfWeek: number;
  schedules?: object[];
  hourList?: { initialTime: string; quantity: number | null }[];
}

const save = (within: Page | Locator): Promise<void> => within.getByRole('button', { name: 'Salvar' }).click();
const goTo = async (page: Page, hash: string): Promise<void> => {
  await expect(page.getByRole('heading', { level: 1 }).first()).toBeVisible();
  await page.evaluate((hash) => (location.hash = hash), hash);
};

test.beforeEach(({ signIn }) => signIn('gerente'));

test('the weekly hours keep the days that a colleague has changed meanwhile', async ({ page, sandbox }) => {
  const HOURS = 'v1/public/businesshours?establishmentId=101';
  await page.evaluate(() => localStorage.setItem('not_show_again_configure_business_hours_hint-101', 'true'));
  await goTo(page, '#/store-details?segment=business-hour');
  await page.getByRole('tab', { name: 'Horários' }).click();
  const hours = page.locator('hours-view');
  await hours.getByRole('textbox', { name: 'Terça-feira, início' }).fill('10:00');

  const colleague = await joinAs(sandbox);
  const { businessHours } = await colleague<{ businessHours: Day[] }>('GET', HOURS);
  const week = businessHours.filter(({ idDayOfWeek }) => idDayOfWeek !== 2);
  await colleague('POST', 'v1/protected/businesshours', { establishmentId: 101, businessHours: week });

  await save(hours);
  await expect(page.getByText('Horários de funcionamento salvos.')).toBeVisible();
  await expect(hours.getByRole('checkbox', { name: 'Segunda-feira' })).not.toBeChecked();
  const stored = (await colleague<{ businessHours: Day[] }>('GET', HOURS)).businessHours;
  expect(stored.map(({ idDayOfWeek }) => idDayOfWeek)).toEqual([1, 3, 4, 5, 6, 7]);
  expect(stored[1].schedules).toEqual([{ from: '10:00', to: '00:00' }]);
});
