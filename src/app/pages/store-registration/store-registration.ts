/*
 * Walks a new store through contact data, credentials and e-mail code, and ends on a success view.
 * One numeric signal holds the position: nextSave reads it, checks what that step needs, and
 * either moves on or makes the call for it. The sign-up draft and the passwords are two separate
 * forms over signals of the page, so stepping back keeps what was typed. Registering may first
 * need a captcha token. Both ways to success end in finish, after which goStart signs the new user
 * in.
 */
import { afterNextRender, Component, computed, ElementRef, inject, Injector, signal, viewChild } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { addIcons } from 'ionicons';
import { checkmarkCircleOutline } from 'ionicons/icons';
import { AnalyticsEvent } from '../../core/analytics';
import { BasePage } from '../../core/base-page';
import { Captcha, CaptchaMissing } from '../../core/platform/captcha';
import { LAST_USER, textStore } from '../../core/platform/preferences';
import { html } from '../../core/text/markup';
import { TranslatePipe } from '../../core/text/texts';
import { tellFaults } from '../../shared/fields/fault-text';
import { HintBox } from '../../shared/hint-box/hint-box';
import { NewPassword } from '../../shared/new-password/new-password';
import { newPasswordRules, PasswordForm } from '../../shared/new-password/password-form';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { SupportButton } from '../../shared/support-button/support-button';
import { TermsLinks } from '../../shared/terms-links/terms-links';
import { TextField } from '../../shared/fields/text-field/text-field';
import { ContactStep } from './contact-step/contact-step';
import { SignUp } from './sign-up';
import { SignUpDraft, signUpRules } from './sign-up-draft';

/**
 * The numeric order matters: backCancel subtracts one from the step, and currentStep adds one to
 * it.
 */
enum SignUpStep {
  CONTACT_DATA,
  CREDENTIALS,
  EMAIL_VALIDATION,
}
/**
 * One past the last step, so 3. nextSave has no case for it and does nothing there.
 */
const DONE = SignUpStep.EMAIL_VALIDATION + 1;

/** Where a new store joins the platform, together with its first user. */
@Component({
  selector: 'store-registration-page',
  templateUrl: './store-registration.html',
  styleUrl: './store-registration.css',
  providers: [SignUp],
  imports: [
    ContactStep,
    HintBox,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    IonToolbar,
    NewPassword,
    PageSheet,
    SupportButton,
    TermsLinks,
    TextField,
    TranslatePipe,
  ],
})
export class StoreRegistration extends BasePage {
  private readonly tellFaults = tellFaults();
  private readonly signUp = inject(SignUp);
  private readonly captcha = inject(Captcha);
  private readonly injector = inject(Injector);
  /**
   * Reads the host element instead of the component, because show needs querySelector on it as
   * well as scrollToTop.
   */
  private readonly content = viewChild.required<IonContent, ElementRef<HTMLIonContentElement>>(IonContent, { read: ElementRef });

  protected readonly steps = SignUpStep;
  /**
   * Typed as number rather than SignUpStep, so that DONE and the result of subtracting one fit,
   * too.
   */
  protected readonly step = signal<number>(SignUpStep.CONTACT_DATA);
  /**
   * Counts from one: CONTACT_DATA is 0 and gives 1, EMAIL_VALIDATION is 2 and gives 3.
   */
  protected readonly currentStep = computed(() => this.step() + 1);
  protected readonly registeredSuccess = computed(() => this.step() === DONE);
  protected readonly draft = signal(new SignUpDraft());
  protected readonly form = form(this.draft, signUpRules);
  protected readonly passwordForm = signal(new PasswordForm());
  protected readonly passwords = form(this.passwordForm, newPasswordRules);
  protected readonly formContactDataSubmit = signal(false);
  protected readonly formLoginDataSubmit = signal(false);
  protected readonly acceptTerms = signal(false);
  protected readonly emailHint = html`Certifique-se de que o e-mail está <b>correto</b>, pois você receberá um código de
    <b>confirmação</b> para validar o e-mail e concluir o cadastro na próxima etapa.`;

  constructor() {
    super();
    addIcons({ checkmarkCircleOutline });
    this.captcha.prepare();
    // How many steps a back press can undo: 0, 1 and 2 on the three steps, and 0 again once
    // registered. Back after success therefore leads to the login page and not into a form that
    // was already sent.
    const stepsBack = computed(() => (this.registeredSuccess() ? 0 : this.step()));
    this.navigator.onBack(() => (stepsBack() ? this.backCancel() : this.goLoginPage()), this.destroyRef, stepsBack);
  }

  protected async nextSave(): Promise<void> {
    switch (this.step()) {
      case SignUpStep.CONTACT_DATA:
        this.formContactDataSubmit.set(true);
        if (this.isValid(this.form().valid())) {
          // Not awaited: the next step shows at once, whatever becomes of this call.
          void this.signUp.sendPreStore(this.draft());
          this.show(SignUpStep.CREDENTIALS);
        }
        break;
      case SignUpStep.CREDENTIALS:
        this.formLoginDataSubmit.set(true);
        // The e-mail is a field of the sign-up draft while the passwords have a form of their own,
        // so this step is valid only when both agree.
        if (this.isValid(this.form.contactEmail().valid() && this.passwords().valid())) {
          await this.sendEmailCode();
        }
        break;
      case SignUpStep.EMAIL_VALIDATION:
        await this.startRegisterProcess();
    }
  }

  /**
   * Hands the verdict through and announces a failure on the way, so that callers can use it
   * directly as their condition.
   */
  private isValid(valid: boolean): boolean {
    if (!valid) {
      this.tellFaults();
    }
    return valid;
  }

  /**
   * Has no lower bound of its own; the back handler calls it only while stepsBack is above zero.
   */
  protected backCancel(): void {
    this.show(this.step() - 1);
  }

  /** Each step begins at its top, for the eye as for the keyboard. */
  private show(step: number): void {
    this.step.set(step);
    const content = this.content().nativeElement;
    const begin = () => {
      void content.scrollToTop();
      content.querySelector<HTMLElement>('h1')?.focus({ preventScroll: true });
    };
    // The new step's heading exists only after Angular has rendered the changed signal, so
    // scrolling and focus wait for that. The injector is passed because show runs outside an
    // injection context.
    afterNextRender(begin, { injector: this.injector });
  }

  private async sendEmailCode(): Promise<void> {
    // The result of attempt only tells whether the work went through, so the service's answer is
    // carried out in this variable.
    let isRegistered = false;
    if (
      await this.attempt(async () => {
        isRegistered = await this.signUp.sendEmailCode(this.draft());
      }, 'StoreRegistration')
    ) {
      // A store that is registered already needs no code, so the validation step is skipped.
      if (isRegistered) {
        this.finish();
      } else {
        this.show(SignUpStep.EMAIL_VALIDATION);
      }
    }
  }

  /**
   * The checks run from cheap to costly: code length, terms, then captcha. A code of five
   * characters stops at the first one; with six or more its content is left to the register call.
   */
  private async startRegisterProcess(): Promise<void> {
    if (this.draft().emailValidationCode.length < 6) {
      this.showToast('Verifique seu e-mail na caixa de entrada ou spam, e informe o código recebido.');
    } else if (!this.acceptTerms()) {
      void this.showOKAlert(
        'Termos de uso',
        'Para continuar, marque a caixa de seleção confirmando que você concorda com os termos de uso.',
      );
    } else if (!this.captcha.isNeeded()) {
      await this.register();
    } else {
      const token = await this.solveCaptcha();
      // Solving can take a while, and the user may have stepped back meanwhile; the token is then
      // dropped instead of registering from another step. A failed captcha gives undefined and
      // ends here as well.
      if (token && this.step() === SignUpStep.EMAIL_VALIDATION) {
        await this.register(token);
      }
    }
  }

  /** A token serves one request only, so every try asks for its own. */
  private async solveCaptcha(): Promise<string | undefined> {
    try {
      // not under the loading overlay: the service may have a riddle to show
      return await this.captcha.solve();
    } catch (error) {
      this.showToast('Ocorreu um erro inesperado no captcha.');
      const label = error instanceof CaptchaMissing ? 'Não carregou.' : JSON.stringify(error);
      this.analyticsService.event(AnalyticsEvent.START_REGISTRATION, 'RECAPTCHA', label);
      return undefined;
    }
  }

  private async register(captchaToken?: string): Promise<void> {
    const { newPassword } = this.passwordForm();
    if (await this.attempt(() => this.signUp.register(this.draft(), newPassword, captchaToken), 'StoreRegistration')) {
      this.finish();
      // Counted here and not in finish, so a store that sendEmailCode finds registered already
      // isn't counted as a conversion.
      this.analyticsService.registerConversionEvent();
      this.analyticsService.event(AnalyticsEvent.START_REGISTRATION, 'Registrou');
    }
  }

  private finish(): void {
    this.show(DONE);
    // When this yields a record, the alert takes the trade name from it and not from the draft,
    // which may have been edited since.
    const stored = this.signUp.findUnsaved(this.draft(), this.passwordForm().newPassword);
    if (stored) {
      const message = html`A loja <b>${stored.tradeName}</b> já havia sido cadastrada na tentativa anterior, com os dados e a senha daquele momento. O que você alterou depois não foi salvo, e pode ser alterado depois de entrar.`;
      void this.showOKAlert('Cadastro já realizado', message);
    }
  }

  /**
   * The store exists by now, so a failed sign-in isn't shown as an error: the user goes on at the
   * login page, LAST_USER stays as it was, and no login event is published.
   */
  protected async goStart(): Promise<void> {
    try {
      textStore.set(LAST_USER, await this.busy.run(() => this.signUp.signIn()));
    } catch {
      void this.goLoginPage();
      return;
    }
    this.bus.publish('user:login');
  }
}
