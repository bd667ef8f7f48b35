import { formatMoney } from '../../core/text/plain';

/** For the field of an amount that has a lower bound. */
export const isAtLeast =
  (least: number) =>
  ({ value }: { value: () => number | null }): { kind: string; message: string } | undefined =>
    (value() ?? 0) < least ? { kind: 'min', message: `Mínimo ${formatMoney(least)}` } : undefined;
