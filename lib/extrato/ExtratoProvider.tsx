import type { PropsWithChildren } from 'react';

import { FreedLines } from './FreedLines';
import { batches, cardSales, presets } from './stores';

/** Holds what was imported from banks and card machines, for the hooks of `./stores` and `useImport`. */
export function ExtratoProvider({ children }: PropsWithChildren) {
  return [batches, presets, cardSales].reduceRight(
    (inside, { Provider }) => <Provider>{inside}</Provider>,
    <>
      <FreedLines />
      {children}
    </>,
  );
}
