import { computed, signal } from '@angular/core';
import { form, maxLength, required, SchemaFn } from '@angular/forms/signals';
import { CPF_MASK, maskWith, unmask } from '../../core/text/masks';
import { Customer } from '../../services/customer/customer';

export interface CustomerFields {
  name: string;
  /** Digits. */
  countryPhoneCode: string;
  phone: string;
  cpf: string;
  email: string;
}

/**
 * For whom something is registered: one of the store's customers, or a new one typed in. Shown by `customer-section`.
 * Made in a field or constructor.
 * @example protected readonly customer = new CustomerDraft();
 */
export class CustomerDraft {
  /** As the platform has the customer; one without an id is new. */
  readonly known = signal<Customer | undefined>(undefined);
  /** Name and phone are being typed in. */
  readonly showCustomerForm = signal(false);
  readonly contactForm;

  /** With what was typed. */
  readonly customer = computed(() => {
    const { email, cpf, ...typed } = this.contactForm().value();
    return new Customer({ ...this.known(), ...typed, email: email || undefined, cpf: cpf || undefined });
  });
  /** Whether there is a customer with a name and a number. */
  readonly isComplete = computed(() => {
    const { name, phone } = this.contactForm().value();
    return (!!this.known()?.id && !this.showCustomerForm()) || (!!name.trim() && !!unmask(phone));
  });

  /** @param rules what else the fields have to keep to */
  constructor(rules?: SchemaFn<CustomerFields>) {
    const fields = signal<CustomerFields>({ name: '', countryPhoneCode: '55', phone: '', cpf: '', email: '' });
    this.contactForm = form(fields, (path) => {
      required(path.name, { message: 'Campo obrigatório' });
      maxLength(path.name, 100);
      required(path.phone, { message: 'Insira um número de celular para contato' });
      rules?.(path);
    });
  }

  selectCustomer(customer: Customer | undefined): void {
    const { name, countryPhoneCode, phone, cpf, email } = customer ?? new Customer();
    this.known.set(customer);
    this.showCustomerForm.set(false);
    this.contactForm().value.set({
      name: name ?? '',
      countryPhoneCode,
      phone: phone ?? '',
      cpf: maskWith({ mask: CPF_MASK }, cpf),
      email: email ?? '',
    });
  }

  addCustomer(): void {
    this.selectCustomer(undefined);
    this.showCustomerForm.set(true);
  }
}
