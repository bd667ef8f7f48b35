import { inject, Injectable } from '@angular/core';
import { RequestService } from '../../core/rest/request.service';

/** One version's release notes; the description may hold simple markup. */
export interface ReleaseNote {
  version: string;
  news: { title: string; description: string }[];
}

/** What earlier versions brought, from the console's own data files. */
@Injectable({ providedIn: 'root' })
export class ReleaseNotesService {
  private readonly request = inject(RequestService);

  getReleaseNotes(): Promise<ReleaseNote[] | undefined> {
    return this.request.getData<ReleaseNote[]>('./assets/resources/release-notes.json', true);
  }
}
