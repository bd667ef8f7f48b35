import { isCpf } from '../../core/text/documents';
import { unmask } from '../../core/text/masks';
import type { Customer } from '../../services/customer/customer';

export interface CustomerFault {
  field: 'cpf' | 'email' | 'phone';
  /** What the staff is told when they save. */
  message: string;
  /** Below the field. */
  hint: string;
}

interface CustomerCheck {
  customer: Customer;
  /** As the platform has the customer, if it does. */
  known?: Customer;
  isNew: boolean;
  charged: boolean;
}

const EMAIL = /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/;

/** A customer of the app whose tax number was filled in here, to be saved with his data. */
export const hasNewCpf = (customer: Customer, known: Customer | undefined): boolean =>
  !!customer.id && customer.type === 'USER' && !!unmask(customer.cpf) && unmask(customer.cpf) !== unmask(known?.cpf);

/** What a reservation can't be saved with, the most pressing first. Invoices need a tax number and an e-mail. */
export function findCustomerFaults({ customer, known, isNew, charged }: CustomerCheck): CustomerFault[] {
  const { cpf = '', email = '', phone, countryPhoneCode, type } = customer;
  const invoiced = isNew && charged;
  const faults: CustomerFault[] = [];
  if ((invoiced || hasNewCpf(customer, known)) && !isCpf(cpf)) {
    faults.push({ field: 'cpf', message: 'Informe um CPF válido', hint: 'CPF inválido' });
  }
  if (isNew && (invoiced || email) && !EMAIL.test(email)) {
    faults.push({ field: 'email', message: 'Informe um e-mail válido', hint: 'E-mail inválido' });
  }
  if (type !== 'USER' && countryPhoneCode === '55' && unmask(phone).length < 10) {
    const hint = 'Esse número não parece ser de um celular.';
    faults.push({ field: 'phone', message: 'Insira um número de telefone válido', hint });
  }
  return faults;
}
