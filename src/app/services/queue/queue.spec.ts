/*
 * Pins how received records turn into queue objects and which requests the service sends for them.
 * The earlier tests build the objects straight from plain records; the last one runs the service
 * over a fake that lists its calls, so whole addresses are compared, parameter order included.
 */
import { TestBed } from '@angular/core/testing';
import { fakeRequest } from '../../../testing/fake-request';
import portuguese from '../../../../public/assets/i18n/pt.json';
import { PanelPassword, QueueEntry, QueueStatus } from './queue-entry';
import { QueueSettings } from './queue-settings';
import { QueueService } from './queue.service';

it('an entry of the queue is read with its customer, number and history', () => {
  const entry = new QueueEntry({
    uuid: 'a',
    queueNumber: '0042',
    status: 'WAITING',
    events: [{ status: 'NOTIFIED', eventTime: '2025-03-10T20:00:00Z' }],
  });
  // "0042" is cut to its last three characters, and a status that is no known code becomes
  // UNDEFINED rather than staying a bare string.
  expect(entry).toMatchObject({ queueNumber: '042', status: QueueStatus.UNDEFINED });
  expect(entry.customer).toMatchObject({ name: '(Cliente não encontrado)', type: 'PRE_USER' });
  expect(entry.events?.[0]).toMatchObject({ label: 'Chamado', status: QueueStatus.NOTIFIED });
  expect(new QueueEntry({ quota: '3' }).toJson()).not.toHaveProperty('status');
});

it("a status has one colour: its text's", () => {
  const texts: Record<string, unknown> = portuguese.QUEUE;
  for (const { description, color } of Object.values(QueueStatus)) {
    // The class sits inside the translated text, in single quotes, so a colour changed in the
    // status or in pt.json alone fails here.
    expect(texts[description.replace('QUEUE.', '')]).toContain(`class='${color}'`);
  }
});

it('a panel reads numbers by its kind', () => {
  expect(new PanelPassword({ password: '12345', status: 'NOTIFIED' }, 'QUEUE')).toEqual({
    password: '345',
    status: QueueStatus.NOTIFIED,
  });
  expect(new PanelPassword({ status: 'FINISHED' }, 'ORDER').status?.code).toBe('FINISHED');
  // The same code is known to the queue but not to orders, so the kind decides which set of
  // statuses is searched.
  expect(new PanelPassword({ status: 'NOTIFIED' }, 'ORDER').status).toBe(QueueStatus.UNDEFINED);
});

it('queue settings start with what most stores use', () => {
  // Without a record the constructor sets the numbers and the status, while "SMS" and the null id
  // come from toJson alone.
  expect(new QueueSettings().toJson()).toMatchObject({
    id: null,
    status: 'ACTIVE',
    toleranceTime: 5,
    notificationType: 'SMS',
    quotaLimitSelfService: 6,
  });
});

it('the queue is read whole, its history by pages', async () => {
  const request = fakeRequest();
  const service = TestBed.inject(QueueService);
  // Page and size are passed here too, yet the first address below lacks them: they are added for
  // the history only.
  await service.getQueue(5, 'STORE', true, 1, 20);
  await service.getQueue(5, 'STORE', false, 2, 20);
  await service.actionQueue('a b', 'CALL');
  expect(request.calls).toEqual([
    'GET v1/protected/queue?entityType=STORE&entityId=5&status=IN_QUEUE%2CNOTIFIED&sort=ASC',
    'GET v1/protected/queue?entityType=STORE&entityId=5&status=CONFIRMED%2CNO_SHOW%2CCANCELED_BY_CUSTOMER%2CCANCELED_BY_STORE&sort=DESC&page=2&size=20',
    'PATCH v1/protected/queue/a%20b/notify',
  ]);
});
