/*
 * Sorts the help questions into written answers and videos, and offers WhatsApp and email for what
 * they leave open. The signal selectedQuestion holds the one unfolded answer, set by a tap or by
 * the question the page was opened with. Both contact methods send the same subject and report
 * their use to analytics.
 */
import { Component, inject, input, OnInit, signal } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown, logoWhatsapp, mail } from 'ionicons/icons';
import { AnalyticsEvent } from '../../core/analytics';
import { BasePage } from '../../core/base-page';
import { AppSettings } from '../../core/settings';
import { MarkupPipe, TranslatePipe } from '../../core/text/texts';
import { HelpQuestionId } from '../../services/help/help-question-id';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { scrollToUnfolded } from '../../shared/scroll-to-element';
import { TabBar } from '../../shared/tab-bar/tab-bar';

const SUBJECT = 'Olá, preciso de ajuda.';
const videos = AppSettings.VIDEOS;
/**
 * Being a key of the settings decides, not the value behind it: an id with an empty address still
 * counts as a video and merely gets no player. The type guard is what lets videos[id] compile
 * further down.
 */
const isVideo = (id: HelpQuestionId): id is keyof typeof videos => id in videos;

/** Answers, tutorial videos, and the ways to reach support. */
@Component({
  selector: 'help-page',
  templateUrl: './help.html',
  styleUrls: ['../../shared/unfolding.css', './help.css'],
  imports: [IonButton, IonContent, IonIcon, MarkupPipe, PageHeader, PageSheet, TabBar, TranslatePipe],
})
export class Help extends BasePage implements OnInit {
  private readonly sanitizer = inject(DomSanitizer);
  /** To open on one answer. */
  readonly question = input<{ id: HelpQuestionId }>();

  protected readonly email = AppSettings.SUPPORT_EMAIL;
  /**
   * The two lists use opposite filters, so an id appears in exactly one of them.
   */
  protected readonly questions = Object.values(HelpQuestionId).filter((id) => !isVideo(id));
  protected readonly videos = Object.values(HelpQuestionId)
    .filter(isVideo)
    .map((id) => ({
      id,
      // an address of the deployment's own settings
      player: videos[id] ? this.sanitizer.bypassSecurityTrustResourceUrl(videos[id]) : undefined,
    }));
  protected readonly tabs = [
    { value: 'faq', title: 'Perguntas Frequentes' },
    { value: 'videos', title: 'Vídeos tutoriais' },
  ] as const;
  protected readonly segment = signal<'faq' | 'videos'>('faq');
  protected readonly selectedQuestion = signal<HelpQuestionId | undefined>(undefined);

  constructor() {
    super();
    addIcons({ chevronDown, logoWhatsapp, mail });
  }

  ngOnInit(): void {
    // An input has no value yet in the constructor, hence the reading here.
    const asked = this.question();
    if (asked) {
      this.toogleQuestion(asked.id);
    }
  }

  /**
   * At most one answer is open: another id replaces the current one, and the same id folds it. The
   * printer question is the exception, since it opens a modal and leaves the selection as it was.
   */
  protected toogleQuestion(id: HelpQuestionId): void {
    if (id === HelpQuestionId.HOW_TO_CONFIGURE_PRINTER) {
      void this.navigator.openModal('ModalPrintHint');
    } else if (this.selectedQuestion() === id) {
      this.selectedQuestion.set(undefined);
    } else {
      this.selectedQuestion.set(id);
      scrollToUnfolded(`question-${id}`);
      // Only unfolding is reported, and only with a store selected, because the event carries its
      // trade name.
      const store = this.userService.estabSelected();
      if (store) {
        this.analyticsService.event(AnalyticsEvent.SELECT_QUESTION, store.tradeName, `question-${id}`);
      }
    }
  }

  protected sendWhatsApp(): void {
    this.openWhatsApp(AppSettings.WHATSAPP_NUMBER, SUBJECT);
    this.analyticsService.event(AnalyticsEvent.SEND_WHATS_APP, 'Help', 'tavimor');
  }

  protected sendEmail(): void {
    this.analyticsService.event(AnalyticsEvent.SEND_EMAIL, 'Help', 'tavimor');
    // The subject has spaces, a comma and an accent, which must be escaped within an address:
    // "Olá, " becomes "Ol%C3%A1%2C%20".
    location.href = `mailto:${this.email}?subject=${encodeURIComponent(SUBJECT)}`;
  }
}
