import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import type { CommunicationStatus } from '../../core/model/communication';
import type { EntityType } from '../../core/model/entity-type';
import type { Received } from '../../core/model/record-enum';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlParams, buildUrlPathParams } from '../../core/rest/url';
import { PanelPassword, QueueEntry } from './queue-entry';
import { QueueSettings } from './queue-settings';

export type QueueActionType = 'CALL' | 'CANCEL' | 'NO_SHOW' | 'CONFIRM';

/** The entry after a change, with how telling the customer went. */
export type QueueAnswer = Received<QueueEntry> & { comunicationResponse?: CommunicationStatus };

const ACTIVE = { status: 'IN_QUEUE,NOTIFIED', sort: 'ASC' };
const HISTORY = { status: 'CONFIRMED,NO_SHOW,CANCELED_BY_CUSTOMER,CANCELED_BY_STORE', sort: 'DESC' };

const ACTIONS: Readonly<Record<QueueActionType, string>> = {
  CALL: WEBSERVICE.NOTIFY_QUEUE,
  CONFIRM: WEBSERVICE.CONFIRM_QUEUE,
  NO_SHOW: WEBSERVICE.NOSHOW_QUEUE,
  CANCEL: WEBSERVICE.CANCEL_QUEUE,
};

/** The waiting queue. The server decides every transition; the service only asks for it. */
@Injectable({ providedIn: 'root' })
export class QueueService {
  private readonly request = inject(RequestService);

  /** Who waits or was called; or, page by page, whose turn is over, the latest first. */
  async getQueue(entityId: number, entityType: EntityType, active: boolean, page?: number, size?: number): Promise<QueueEntry[]> {
    const query = { entityType, entityId, ...(active ? ACTIVE : { ...HISTORY, page, size }) };
    const received = await this.request.getData<object[]>(`${WEBSERVICE.QUEUE}?${buildUrlParams(query)}`);
    return (received ?? []).map((entry) => new QueueEntry(entry));
  }

  /** An entry as it is by now, unless its turn was over long ago. */
  async findEntry(entityId: number, wanted: string): Promise<QueueEntry | undefined> {
    const find = (entries: readonly QueueEntry[]) => entries.find(({ uuid }) => uuid === wanted);
    return find(await this.getQueue(entityId, 'STORE', true)) ?? find(await this.getQueue(entityId, 'STORE', false, 1, 20));
  }

  saveQueue(entry: QueueEntry): Promise<QueueAnswer | undefined> {
    return entry.uuid
      ? this.request.putData(`${WEBSERVICE.QUEUE}/${entry.uuid}`, entry.toJson())
      : this.request.postData(WEBSERVICE.QUEUE, entry.toJson());
  }

  actionQueue(uuid: string, action: QueueActionType): Promise<QueueAnswer | undefined> {
    return this.request.patchData(buildUrlPathParams({ uuid }, ACTIONS[action]));
  }

  /** Calls the next customer: though read, it is a change. Nothing when nobody waits. */
  callNext(entityId: number, entityType: EntityType): Promise<QueueAnswer | undefined> {
    return this.request.getData(`${WEBSERVICE.CALL_NEXT}?${buildUrlParams({ entityType, entityId })}`);
  }

  /** Takes the entry's last action back. */
  rollbackStatus(uuid: string): Promise<QueueAnswer | undefined> {
    return this.request.patchData(buildUrlPathParams({ uuid }, WEBSERVICE.ROLLBACK_STATUS));
  }

  /** As received; nothing while there are none. */
  getQueueConfig(entityId: number, entity: EntityType = 'STORE'): Promise<Received<QueueSettings> | undefined> {
    return this.request.getData(`${WEBSERVICE.GET_QUEUE_CONFIG}?${buildUrlParams({ entity, entityId })}`);
  }

  saveConfig(settings: QueueSettings): Promise<Received<QueueSettings> | undefined> {
    return settings.id
      ? this.request.putData(WEBSERVICE.QUEUE_CONFIG, settings.toJson())
      : this.request.postData(WEBSERVICE.QUEUE_CONFIG, settings.toJson());
  }
}

/** The numbers on the public panel. */
@Injectable({ providedIn: 'root' })
export class PasswordService {
  private readonly request = inject(RequestService);

  async getPasswords(storeUuid: string, type: string): Promise<PanelPassword[]> {
    const received = await this.request.getData<object[]>(buildUrlPathParams({ storeUuid, type }, WEBSERVICE.PASSWORDS));
    return (received ?? []).map((password) => new PanelPassword(password, type));
  }
}
