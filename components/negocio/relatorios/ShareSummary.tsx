import { Button, T } from '@/components/ui';
import { AREA_LABEL, type WorkArea } from '@/lib/theme/areas';
import { useShareText } from '@/lib/toast/useShareText';

type Props = { text: () => string; locked: readonly WorkArea[] };

/** With a locked area the summary would tell of days without money: it waits until the area is open. */
export function ShareSummary({ text, locked }: Props) {
  const share = useShareText();
  if (locked.length > 0) {
    return (
      <T size={13} tone="muted">
        {`Para compartilhar o resumo, desbloqueie ${locked.map((area) => AREA_LABEL[area]).join(' e ')}.`}
      </T>
    );
  }
  return (
    <Button
      icon="share-social-outline"
      label="Compartilhar resumo"
      onPress={() => share(text(), 'Resumo copiado.')}
    />
  );
}
