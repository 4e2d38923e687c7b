import { noteFault } from '@/lib/data/faults';
import { useToast } from '@/lib/toast/useToast';

import type { OnUnwritten } from './documentWriter';

/** Tells the person, and those who run the service. */
export function useUnwritten(): OnUnwritten {
  const { show } = useToast();
  return (retry, error) => {
    noteFault(error);
    show('O aparelho não guardou a última alteração.', {
      action: { label: 'Tentar de novo', onPress: retry, stays: true },
    });
  };
}
