/*
 * Edits the settings of the ads pixel and switches it on or off. Loading fills two places: the
 * param as the server holds it, from which the stored settings and the status are derived, and the
 * form values that the user edits. The save button and the switch both validate the form and go
 * through the same sending step, which reads the param afresh and writes the changes over it. The
 * answer then refills both places, so the messages and the choice to leave the page rest on the
 * new status.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { disabled, form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { BasePage } from '../../../core/base-page';
import { latest } from '../../../core/latest';
import { FormChanges } from '../../../core/saving';
import type { Param } from '../../../services/param/param';
import { TranslatePipe } from '../../../core/text/texts';
import { MetaPixelConfig, validateHostname } from '../../../services/place/meta-pixel-config';
import { readToolSettings, ToolStatus, ToolType } from '../../../services/place/tool';
import { ToolsService } from '../../../services/place/tools.service';
import { EmptyState } from '../../../shared/empty-state/empty-state';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { RadioField } from '../../../shared/fields/radio-field/radio-field';
import { requireText } from '../../../shared/fields/text-field/require-text';
import { TextField } from '../../../shared/fields/text-field/text-field';
import { DomainSteps } from './domain-steps';

/** Sets up the ads pixel, and the own domain that it may need. */
@Component({
  selector: 'meta-pixel-page',
  templateUrl: './meta-pixel.html',
  styleUrls: ['./meta-pixel.css', '../tool-status.css'],
  imports: [
    CardSection,
    DomainSteps,
    EmptyState,
    IonButton,
    IonContent,
    IonToggle,
    PageFooter,
    PageHeader,
    PageSheet,
    RadioField,
    TextField,
    TranslatePipe,
  ],
})
export class MetaPixel extends BasePage {
  private readonly tools = inject(ToolsService);
  protected readonly tool = ToolType.META_PIXEL;
  protected readonly answers = [
    { value: true, text: 'Sim' },
    { value: false, text: 'Não' },
  ];

  protected readonly pixelParams = latest(
    () => this.readParam(),
    (error) => this.treatError(error, 'MetaPixel'),
  );
  /** As the server keeps it; the form holds what is edited. */
  private readonly stored = computed(() => new MetaPixelConfig(readToolSettings(this.pixelParams.value())));
  protected readonly status = computed(() => this.stored().status);
  protected readonly isPending = computed(() => this.status() === ToolStatus.PENDING);
  protected readonly isInactive = computed(() => this.status() === ToolStatus.INACTIVE);
  private readonly values = signal({ id: '', hostname: '', customDomain: false });
  protected readonly form = form(this.values, (path) => {
    disabled(path, () => this.isInactive());
    requireText(path.id, { message: 'Insira o ID do Pixel' });
    // The hostname counts only while an own domain is chosen; otherwise whatever the field holds
    // brings no error.
    validate(path.hostname, ({ value, valueOf }) =>
      valueOf(path.customDomain) && !validateHostname(value())
        ? { kind: 'hostname', message: 'Insira um domínio próprio válido' }
        : undefined,
    );
  });
  protected readonly formSubmit = signal(false);

  private readonly changes = new FormChanges<Omit<MetaPixelConfig, 'toJson'>>();

  constructor() {
    super();
    void this.loadPixel();
    // Choosing no own domain empties the hostname. The write makes the effect run again, but it
    // then finds an empty text and stops. Loading is not disturbed, because a hostname and its
    // choice are set together.
    effect(() => {
      const { customDomain, hostname } = this.values();
      if (!customDomain && hostname) {
        this.form.hostname().value.set('');
      }
    });
  }

  protected async loadPixel(): Promise<void> {
    const param = await this.busy.read(() => this.pixelParams.load(), this.destroyRef);
    // When the read yields nothing, the form keeps what it had.
    if (param) {
      this.buildPixel(param);
    }
  }

  private buildPixel(param: Param): void {
    // Must come first: the stored settings read below are derived from this param. The choice of
    // an own domain isn't stored but follows from the hostname, so a param without one gives an
    // empty text and false.
    this.pixelParams.set(param);
    const { id, hostname } = this.stored();
    this.values.set({ id: id ?? '', hostname: hostname ?? '', customDomain: !!hostname });
  }

  private async readParam(): Promise<Param> {
    // A store that has no param yet gets a new one, so the form starts empty instead of failing.
    return (await this.tools.getParams())[0] ?? this.tools.createParam(this.tool);
  }

  private isValid(): boolean {
    this.formSubmit.set(true);
    // Only the first fault is shown, and one of the ID goes before one of the hostname.
    const [fault] = [...this.form.id().errors(), ...this.form.hostname().errors()];
    if (fault) {
      this.showToast(fault.message as string);
    }
    return !fault;
  }

  protected async save(): Promise<void> {
    // Each step runs only if the one before it agreed: a fault or a declined question sends
    // nothing, and a failed sending leaves the user on the page. The status is passed on
    // unchanged.
    if (this.isValid() && (await this.confirmNewDomain()) && (await this.send(this.status()))) {
      await this.tellSaved();
      await this.moveOn(() => this.navigator.leave('Tools'));
    }
  }

  /** Another domain starts the wait for the one under way anew. */
  private async confirmNewDomain(): Promise<boolean> {
    const { hostname, customDomain } = this.values();
    // Asks only if a pending domain would be replaced. With loja.com pending, a changed ID alone
    // raises no question, while outra.com does. The checked form of the hostname is compared, as
    // that is the form that gets sent.
    if (!this.isPending() || !customDomain || validateHostname(hostname) === this.stored().hostname) {
      return true;
    }
    return this.confirm({
      title: 'Configuração em andamento',
      message:
        'Você possui uma configuração de domínio próprio em andamento. Ao alterar, uma nova configuração será solicitada e o prazo de até 48 horas será reiniciado. Deseja continuar mesmo assim?',
      accept: 'Continuar',
    });
  }

  private send(status: ToolStatus | undefined): Promise<boolean> {
    const { id, hostname, customDomain } = this.values();
    // Without an own domain the hostname is undefined, which takes a stored one away.
    const edited = { id: id.trim(), hostname: customDomain ? validateHostname(hostname) : undefined, status };
    const save = async (changes: Partial<MetaPixelConfig>) => {
      // what wasn't changed here stays as a colleague has set it meanwhile
      const param = await this.readParam();
      // The later spread wins: if only the hostname was changed here, the ID comes from the param
      // just read.
      const saved = await this.tools.savePixel(param, new MetaPixelConfig({ ...readToolSettings(param), ...changes }));
      // An answer with a value becomes the new base for later comparisons and refills the form.
      if (saved?.value) {
        this.buildPixel(saved);
      }
    };
    return this.attempt(() => this.changes.save(this.stored(), edited, save), 'MetaPixel');
  }

  private async tellSaved(): Promise<void> {
    // The status is the one the save has just brought back, not the one from before it.
    if (this.isPending() && this.values().customDomain) {
      const message =
        'Aguarde um prazo de até 48 horas para as configurações surtirem efeito. Você pode acompanhar também através do status disponível no topo da página.';
      await this.notices.openAlert('Configurações atualizadas', message, [{ text: 'Ok, entendi' }]);
    } else {
      this.showToast('Configurações atualizadas com sucesso.');
    }
  }

  /** Saves at once, with what the form holds; a switch that can't be saved goes back. */
  protected async turnOnOff(toggle: HTMLIonToggleElement): Promise<void> {
    const status = toggle.checked ? ToolStatus.ACTIVE : ToolStatus.INACTIVE;
    // A switch that already agrees with the stored status has nothing to save.
    if (status === this.status()) {
      return;
    }
    if (!this.isValid() || !(await this.send(status))) {
      // Falls back to the stored status, so a failed switching on from inactive shows as off
      // again.
      toggle.checked = this.status() === ToolStatus.ACTIVE;
      return;
    }
    await this.tellSaved();
    // Switching off leads back to the tools, and so does any other answer than active, such as
    // pending. An active pixel stays open.
    if (this.status() !== ToolStatus.ACTIVE) {
      await this.moveOn(() => this.navigator.leave('Tools'));
    }
  }
}
