/*
 * Draws a card for each entry of OPTIONS in the order of that list, with the current rates above
 * them. The card texts come from the list alone; the rates go just to the bar, so the cards don't
 * wait for them.
 */
import { useRouter } from 'expo-router';

import { RatesBar } from '@/components/escola/RatesBar';
import { ShortDisclaimer } from '@/components/escola/ShortDisclaimer';
import { Card, Screen, T } from '@/components/ui';
import { OPTIONS } from '@/lib/escola/options';
import { useRates } from '@/lib/escola/useRates';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The common ways to save, side by side. */
export default function Opcoes() {
  const { push } = useRouter();
  const { sp } = useTheme();
  const { rates } = useRates();
  // The param is named licao to fill the [licao] part of the route. The lesson of an option must
  // be one that lessonStep knows, or the tap ends at the lesson screen's empty state.
  return (
    <Screen title="Comparar opções" subtitle="Escola do Dinheiro · fatos, sem ranking" back bottomPad={24}>
      <RatesBar rates={rates} />
      {OPTIONS.map(({ id, lesson, name, line, liquidity, guarantee, tax }) => (
        <Card
          key={id}
          accessibilityLabel={name}
          onPress={() => push({ pathname: '/aprender/[licao]', params: { licao: lesson } })}
        >
          <T weight="800">{name}</T>
          <T size={14} style={{ marginTop: sp(4), marginBottom: sp(8) }}>
            {line}
          </T>
          <T size={13} tone="muted">{`Posso tirar quando quiser? ${liquidity}`}</T>
          <T size={13} tone="muted">{`Tem garantia? ${guarantee}`}</T>
          <T size={13} tone="muted">{`Paga imposto? ${tax}`}</T>
        </Card>
      ))}
      <T size={14} style={{ marginBottom: sp(8) }}>
        Não existe opção certa para todo mundo. Compare prazo, garantia e se você vai precisar do dinheiro.
      </T>
      <ShortDisclaimer />
    </Screen>
  );
}
