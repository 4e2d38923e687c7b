import { useToast } from '@/lib/toast/useToast';

/** Tells the person that the device did not keep a change; `retry` writes it again. */
export function useUnwritten(): (retry: () => void) => void {
  const { show } = useToast();
  return (retry) =>
    show('O aparelho não guardou a última alteração.', {
      action: { label: 'Tentar de novo', onPress: retry, stays: true },
    });
}
