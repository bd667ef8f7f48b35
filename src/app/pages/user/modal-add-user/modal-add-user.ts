/*
 * A dialog that invites a new staff user or edits an existing one; whether a user was passed in
 * decides which. The form is filled from that user, and saving checks the admin rule and the
 * fields before it updates or invites. Much of the state exists for answers that get lost: a
 * repeated try must not invite the same person twice, and whoever opened the dialog must learn
 * that something may have been stored.
 */
import { Component, computed, effect, inject, input, OnInit, signal } from '@angular/core';
import { disabled, email, form, required } from '@angular/forms/signals';
import { BasePage } from '../../../core/base-page';
import { Authority } from '../../../core/model/authority';
import { PopoverOption } from '../../../core/model/popover-option';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { FirstSave, OwnChanges, readAgain } from '../../../core/saving';
import { StoreUser } from '../../../services/staff/store-user';
import { html } from '../../../core/text/markup';
import { TranslatePipe } from '../../../core/text/texts';
import { CardDialog } from '../../../shared/card-dialog/card-dialog';
import { ChoiceField } from '../../../shared/fields/choice-field/choice-field';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { requireText } from '../../../shared/fields/text-field/require-text';
import { TextField } from '../../../shared/fields/text-field/text-field';
import { StaffUsers } from '../staff-users';

/**
 * The values are text keys. A role missing here simply has no hint.
 */
const ROLE_HINTS = new Map<number, string>([
  [Authority.ADMIN.code, 'USER.ADMIN_HINT'],
  [Authority.MANAGER.code, 'USER.MANAGER_HINT'],
  [Authority.ATTENDANT.code, 'USER.ATTENDANT_HINT'],
  [Authority.KITCHEN.code, 'USER.KITCHEN_HINT'],
  [Authority.DELIVERYMAN.code, 'USER.DELIVERYMAN_HINT'],
]);

/** Invites a staff user, who then chooses a password by an e-mailed link, or changes one. */
@Component({
  selector: 'page-modal-add-user',
  templateUrl: './modal-add-user.html',
  imports: [CardDialog, ChoiceField, HintBox, TextField, TranslatePipe],
})
export class ModalAddUser extends BasePage<{ saved: true }> implements OnInit {
  static readonly dialog: DialogLook = { size: 'fitted', dismissible: false };
  private readonly staff = inject(StaffUsers);
  /** Absent for a new one. */
  readonly user = input<StoreUser>();
  readonly hasMoreThanOneAdminUser = input(false);

  /**
   * For an invitation an empty user is compared, which has no id and so is never the signed-in
   * one.
   */
  protected readonly isLoggedUser = computed(() => this.staff.isSelf(this.user() ?? new StoreUser()));
  protected readonly authorityList = this.staff
    .grantableRoles()
    .map((role) => new PopoverOption<number | null>(role.code, role.description));
  private readonly values = signal({ userName: '', email: '', authority: null as number | null });
  protected readonly form = form(this.values, (path) => {
    const [mandatory, invalidEmail] = [{ message: 'GENERAL.MANDATORY_FIELD' }, { message: 'Email inválido' }];
    requireText(path.userName, mandatory);
    required(path.email, invalidEmail);
    email(path.email, invalidEmail);
    // The e-mail can be typed only for an invitation, and the role below is locked for one's own
    // user.
    disabled(path.email, () => !!this.user());
    required(path.authority, mandatory);
    disabled(path.authority, () => this.isLoggedUser());
  });
  /**
   * Before a role is picked the authority is null, and -1 takes its place in the lookup.
   */
  protected readonly roleHint = computed(() => ROLE_HINTS.get(this.values().authority ?? -1));
  protected readonly formSubmit = signal(false);
  /** Also after the former role was picked again. */
  private authorityChanged = false;
  /**
   * Computed, so repeated tries for the same user share one object instead of starting over.
   */
  private readonly own = computed(() => new OwnChanges(new StoreUser(this.user())));
  /** What was sent may be stored, though no answer came. */
  private sent = false;
  /** Invited by tries whose answers were lost, before the e-mail was corrected. */
  private readonly others = new Set<string>();
  private readonly firstSave = new FirstSave<StoreUser>(({ username }) => username);

  constructor() {
    super();
    // Going back takes the same way as dismissing, so the opener still learns of a save whose
    // answer was lost.
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
    effect(() => {
      const { authority } = this.values();
      // Once true it stays true: going from manager to kitchen and back to manager still counts as
      // a change. The null from before the form is filled doesn't count.
      this.authorityChanged ||= authority !== null && authority !== this.user()?.authority?.code;
    });
  }

  ngOnInit(): void {
    // The inputs are set by now, which they aren't in the constructor. An invitation starts with
    // empty texts and no role.
    const { name = '', username = '', authority } = this.user() ?? {};
    this.values.set({ userName: name, email: username, authority: authority?.code ?? null });
  }

  /** The last admin stays one. */
  private validAdministratorAuthority(): boolean {
    const isAdmin = this.user()?.authority?.code === Authority.ADMIN.code;
    // Passes if the user is no admin, if the role was left alone, or if another admin remains.
    return !isAdmin || !this.authorityChanged || this.hasMoreThanOneAdminUser();
  }

  protected async save(): Promise<void> {
    if (!this.validAdministratorAuthority()) {
      this.showToast('USER.ERROR_THERES_ONLY_ONE_ADMIN');
      return;
    }
    this.formSubmit.set(true);
    if (this.form().invalid()) {
      return;
    }
    const { userName: name, email: username, authority } = this.values();
    // Starts from the given user, so its id and the fields not edited here are kept. The id then
    // decides between update and invitation.
    const edited = new StoreUser({ ...this.user(), name, username, authority });
    // Set before the request, since a lost answer can't tell whether the server stored anything.
    this.sent = true;
    const send = () => (edited.id ? this.update(edited) : this.invite(edited));
    if (await this.attempt(send, 'ModalAddUser', 'Cadastro de Usuário')) {
      if (this.isLoggedUser()) {
        // Somebody who changed their own entry needs the session's user read anew; the dialog
        // doesn't wait for it.
        void this.userService.loadUser(true);
      }
      await this.close({ saved: true });
      this.showToast('Usuário salvo com sucesso');
      this.tellOfOthers();
    }
  }

  /** A colleague may have changed the role since the list was read. */
  private update(user: StoreUser): Promise<unknown> {
    return this.own().save(
      user,
      () => readAgain(user, () => this.staff.list()),
      (merged) => this.staff.update(merged),
    );
  }

  /**
   * Once, though an answer may get lost: another try changes whom the lost one invited. An e-mail can't be changed: with
   * another one somebody else is invited.
   */
  private invite(user: StoreUser): Promise<unknown> {
    // Filled by the reading step and used by the saving step, which gets only an id but needs the
    // e-mail behind it.
    let listed: readonly StoreUser[] = [];
    return this.firstSave.create(
      user,
      async () => (listed = await this.staff.list()),
      (id) => {
        const invited = listed.find((other) => id && other.id === id);
        // The lost try did invite this person, so the name and role as they are now go into that
        // entry.
        if (invited?.username === user.username) {
          return this.staff.update(new StoreUser({ ...user, id }));
        }
        // Suppose A was invited, the answer was lost and the e-mail was corrected to B: A is
        // remembered for the notice, and B is invited as somebody new.
        if (invited) {
          this.others.add(invited.username ?? '');
        }
        return this.staff.create(user);
      },
    );
  }

  private tellOfOthers(): void {
    if (this.others.size > 0) {
      const message = html`Uma tentativa anterior já havia convidado <b>${[...this.others].join(', ')}</b>. Se esse e-mail estiver errado, exclua-o da lista de usuários para que ninguém entre com ele.`;
      void this.showOKAlert('Outro e-mail já convidado', message);
    }
  }

  protected dismiss(): Promise<void> {
    // After any try to send, even a failed one, the opener is told to read the list again;
    // otherwise it gets nothing and leaves it.
    return this.close(this.sent ? { saved: true } : undefined);
  }
}
