import { isEqual } from 'es-toolkit/predicate';
import { StateHolder } from '@/common/base/StateHolder';

/** Days, as "YYYY-MM-DD" unless their holder says otherwise; empty while not chosen. */
export interface DateRange {
  startDate: string;
  endDate: string;
}

/** Days that go with the calendar until somebody chooses others. They are told for the present day. */
export class Days extends StateHolder<{ range: DateRange; choices: number }> {
  constructor(private tell: () => DateRange) {
    super({ range: tell(), choices: 0 });
  }

  /** Fixed days, or others that go with the calendar. */
  choose = (days: DateRange | (() => DateRange)) => {
    this.tell = typeof days === 'function' ? days : () => days;
    this.set({ range: this.tell(), choices: this.state.choices + 1 });
  };

  /** For a request that begins now. A page left open overnight goes on with the new day. */
  current = () => {
    const range = this.tell();
    if (!isEqual(range, this.state.range)) this.set({ range });
    return range;
  };
}
