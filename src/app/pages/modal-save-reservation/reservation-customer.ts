import { computed } from '@angular/core';
import { required, validate } from '@angular/forms/signals';
import { Customer } from '../../services/customer/customer';
import { CustomerDraft } from '../../shared/customer-section/customer-draft';
import { CustomerFault, findCustomerFaults, hasNewCpf } from './customer-faults';
import type { ReservationDraft } from './reservation-draft';

/** For whom a reservation is, held to what it asks of its customer. Made in a field or constructor. */
export class ReservationCustomer {
  /** What `customer-section` shows. */
  readonly draft = new CustomerDraft((path) => {
    const isInvoiced = () => this.reservation.isNew() && this.reservation.charged();
    required(path.cpf, { when: isInvoiced, message: 'CPF inválido' });
    required(path.email, { when: isInvoiced, message: 'E-mail inválido' });
    for (const field of ['cpf', 'email', 'phone'] as const) {
      validate(path[field], () => {
        const fault = this.faults().find((fault) => fault.field === field);
        return fault && { kind: 'unusable', message: fault.hint };
      });
    }
  });
  private readonly faults = computed<CustomerFault[]>(() =>
    findCustomerFaults({
      customer: this.draft.customer(),
      known: this.draft.known(),
      isNew: this.reservation.isNew(),
      charged: this.reservation.charged(),
    }),
  );
  readonly emailHint = computed(() =>
    this.reservation.isNew() || !this.draft.customer().email
      ? 'Seu cliente recebe as informações da reserva por e-mail.'
      : undefined,
  );

  constructor(private readonly reservation: ReservationDraft) {}

  /** What keeps the reservation from being saved, as text for the staff. */
  findFault(): string | undefined {
    return this.draft.isComplete() ? this.faults().at(0)?.message : 'Verifique os dados de contato do cliente';
  }

  /** The data of a customer of the app that were filled in here: the platform has to know them first. */
  findNewData(): Customer | undefined {
    const customer = this.draft.customer();
    return hasNewCpf(customer, this.draft.known()) ? new Customer(customer) : undefined;
  }
}
