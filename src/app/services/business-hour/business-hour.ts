/** A span of opening hours, each end as "HH:mm". */
export interface Schedule {
  from: string | null;
  to: string | null;
}

export const newSchedule = (): Schedule => ({ from: '', to: '' });

const copy = ({ from, to }: Schedule): Schedule => ({ from, to });

/** One weekday of a timetable. */
export class BusinessHour {
  /** 1 Sunday to 7 Saturday. */
  idDayOfWeek!: number;
  /** One or two. */
  schedules: Schedule[] = [];
  /** The day is open; only such days are saved. */
  selected?: boolean;

  constructor(received?: Partial<BusinessHour>) {
    Object.assign(this, received);
  }

  toJson(): object {
    return { idDayOfWeek: this.idDayOfWeek, schedules: this.schedules.map(copy) };
  }
}

/** The seven days, Sunday first. The given ones are open; of two entries for one day the later counts. */
export function buildWeek(days: readonly Pick<BusinessHour, 'idDayOfWeek' | 'schedules'>[] = []): BusinessHour[] {
  return [1, 2, 3, 4, 5, 6, 7].map((idDayOfWeek) => {
    const day = days.findLast((given) => given.idDayOfWeek === idDayOfWeek);
    const spans = (day?.schedules ?? []).slice(0, 2).map(copy);
    return new BusinessHour({ idDayOfWeek, schedules: spans.length > 0 ? spans : [newSchedule()], selected: !!day });
  });
}
