import type { CommunicationChannel } from '../../core/model/communication';
import type { EntityType } from '../../core/model/entity-type';
import { Received, toMember } from '../../core/model/record-enum';
import { Status } from '../../core/model/status';

/** How a store runs its waiting queue. */
export class QueueSettings {
  id?: number;
  entityType?: EntityType;
  entityId?: number;
  status: Status;
  /** Minutes that a called customer may take to come. */
  toleranceTime: number;
  notificationType?: CommunicationChannel;
  /** The most people with whom a customer may join by himself. */
  quotaLimitSelfService: number;
  allowPriorityByCustomer?: boolean;
  /** Shown to customers. */
  description?: string;
  enableCustomerNotes: boolean;

  constructor(received?: Received<QueueSettings>) {
    Object.assign(this, received);
    this.status = toMember(received?.status, Status) ?? Status.ACTIVE;
    this.toleranceTime = Number(received?.toleranceTime ?? 5);
    this.quotaLimitSelfService = Number(received?.quotaLimitSelfService ?? 6);
    this.enableCustomerNotes = !!received?.enableCustomerNotes;
  }

  toJson(): object {
    return {
      id: this.id ?? null,
      entityType: this.entityType,
      entityId: this.entityId,
      status: this.status.code,
      toleranceTime: this.toleranceTime,
      notificationType: this.notificationType || 'SMS',
      quotaLimitSelfService: this.quotaLimitSelfService,
      allowPriorityByCustomer: this.allowPriorityByCustomer,
      description: this.description,
      enableCustomerNotes: this.enableCustomerNotes,
    };
  }
}
