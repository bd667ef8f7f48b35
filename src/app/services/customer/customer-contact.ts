import { inject, Injectable } from '@angular/core';
import { PopoverOption } from '../../core/model/popover-option';
import { Navigator } from '../../core/navigation/navigator';
import { Notices } from '../../core/notices/notices';
import { Outside } from '../../core/platform/outside';
import { UserService } from '../../core/session/user.service';
import { buildPhoneLink, unmask } from '../../core/text/masks';
import { Customer } from './customer';

type Reachable = Partial<Pick<Customer, 'countryPhoneCode' | 'phone'>>;

const codeOf = ({ countryPhoneCode }: Reachable): string => unmask(countryPhoneCode) || '55';

/** Country code and digits, as the messaging app takes them. */
export const contactNumber = (customer: Reachable): string => codeOf(customer) + unmask(customer.phone);

/** Reaching a customer by phone or messaging app. */
@Injectable({ providedIn: 'root' })
export class CustomerContact {
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly outside = inject(Outside);
  private readonly users = inject(UserService);

  /** The ways to call, at the tapped button. */
  async showCallPopover(event: Event, customer: Reachable, { withWhatsApp = true } = {}): Promise<void> {
    const actionOptions = [
      ...(withWhatsApp ? [new PopoverOption(1, 'Tentar contato pelo WhatsApp')] : []),
      new PopoverOption(2, 'Ligar para o telefone'),
    ];
    const header = `+${codeOf(customer)} ${customer.phone}`;
    const chosen = await this.navigator.choose(event, { header, actionOptions });
    if (chosen?.id === 1) {
      await this.write(customer, 'Olá!');
    } else if (chosen) {
      location.href = buildPhoneLink(codeOf(customer), customer.phone);
    }
  }

  /** Opens a conversation that begins with the name of the store or place. */
  callWhatsApp(customer: Reachable): Promise<void> {
    const { tradeName } = this.users.estabSelected() ?? this.users.placeSelected() ?? {};
    return this.write(customer, `[${tradeName}]: Olá!`);
  }

  /**
   * Opens a conversation with a text to send. Some time after a tap browsers let no window open by itself; then a
   * button opens it.
   */
  async write(customer: Reachable, text: string): Promise<void> {
    if (!unmask(customer.phone)) {
      this.notices.showToast('O cliente não tem telefone cadastrado');
      return;
    }
    const open = () => this.outside.openWhatsApp(contactNumber(customer), text);
    try {
      if (this.outside.mayOpenWindow()) {
        await open();
      } else {
        await this.notices.openAlert('Mensagem pronta', 'A mensagem para o cliente está pronta para ser enviada.', [
          { text: 'Agora não', role: 'cancel' },
          { text: 'Abrir WhatsApp', handler: () => void open().catch(() => undefined) },
        ]);
      }
    } catch {
      this.notices.showToast('Não foi possível abrir o WhatsApp.');
    }
  }
}
