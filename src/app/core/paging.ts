import { signal } from '@angular/core';

const FIRST = 1;
const DEFAULT_SIZE = 10;

/** The range and size that both kinds of paging share. */
abstract class Pages {
  readonly FIRST = FIRST;
  readonly DEFAULT_SIZE = DEFAULT_SIZE;
  readonly currentPage = signal(FIRST);
  readonly size = signal(DEFAULT_SIZE);
  readonly rangeFrom = signal(1);
  readonly rangeTo = signal(DEFAULT_SIZE);
  /** As far as the server reports it. */
  readonly totalSize = signal(0);

  /** Asks the list's page to load `currentPage`. */
  abstract updateData(): void;

  calculateRange(): void {
    const end = this.currentPage() * this.size();
    this.rangeFrom.set(end - this.size() + 1);
    this.rangeTo.set(Math.min(this.totalSize(), end));
  }

  resetPagination(): void {
    this.currentPage.set(FIRST);
    this.size.update((size) => size || DEFAULT_SIZE);
    this.totalSize.set(0);
    this.rangeFrom.set(1);
    this.rangeTo.set(this.size());
  }
}

/** Pages forward and back through a list whose loaded pages are kept; a page that is not full ends it. */
export abstract class Pagination<T> extends Pages {
  /** Every page loaded so far, by its number. */
  readonly data = new Map<number, readonly T[]>();
  readonly visibleData = signal<readonly T[]>([]);
  readonly canLoadMore = signal(false);

  previousPage(): void {
    if (this.currentPage() > FIRST) {
      this.canLoadMore.set(true);
      this.goTo(this.currentPage() - 1);
    }
  }

  nextPage(): void {
    if (this.canLoadMore()) {
      const page = this.goTo(this.currentPage() + 1);
      if (page) {
        this.canLoadMore.set(page.length === this.size());
      }
    }
  }

  private goTo(number: number): readonly T[] | undefined {
    this.currentPage.set(number);
    this.calculateRange();
    const page = this.data.get(number);
    if (page) {
      this.visibleData.set(page);
    } else {
      this.updateData();
    }
    return page;
  }

  override resetPagination(): void {
    super.resetPagination();
    this.canLoadMore.set(false);
    this.data.clear();
    this.visibleData.set([]);
  }
}

/** For lists whose total is reported: numbered pages to choose from. Moving does not load. */
export abstract class NumberedPagination extends Pages {
  private pagelist: number[] = [];

  previousPage(): void {
    if (this.currentPage() > FIRST) {
      this.currentPage.update((page) => page - 1);
      this.calculateRange();
    } else {
      this.rangeFrom.set(1);
    }
  }

  nextPage(): void {
    if (this.currentPage() < this.getTotalOfPages()) {
      this.currentPage.update((page) => page + 1);
      this.calculateRange();
    }
  }

  getTotalOfPages(): number {
    return Math.ceil(this.totalSize() / this.size());
  }

  /** Built once; `resetPagination` makes way for a new one. */
  getListOfPages(): number[] {
    const total = this.getTotalOfPages();
    if (this.pagelist.length === 0) {
      this.pagelist = Array.from({ length: total }, (_, index) => index + 1);
    }
    return this.pagelist;
  }

  override resetPagination(): void {
    super.resetPagination();
    this.pagelist = [];
  }
}
