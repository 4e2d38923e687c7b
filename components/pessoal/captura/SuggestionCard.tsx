/*
 * Presents a suggested entry and leads to the entry form with its values filled in, or back to the
 * start. Nothing is saved here: the suggestion travels as route parameters made by `launchParams`,
 * and the form does the saving.
 */
import { useRouter } from 'expo-router';

import { Button, Card, Row, T } from '@/components/ui';
import { fmtBR } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { launchParams, type SharedSuggestion } from '@/lib/pessoal/captura/shared';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What was read, to be looked at in the entry form before it is saved. */
export function SuggestionCard({ suggestion }: { suggestion: SharedSuggestion }) {
  const { type, amount, category, description, date } = suggestion;
  const { c, sp } = useTheme();
  const money = useMoney();
  const router = useRouter();
  // `replace` takes this screen out of the history, so going back from the form does not return to
  // a suggestion already dealt with. The id "novo" stands where an entry's id would be.
  const review = () =>
    router.replace({
      pathname: '/pessoal/lancamento/[id]',
      params: { id: 'novo', ...launchParams(suggestion) },
    });
  // An amount of zero or none shows "Valor a conferir" in place of a price. Any type other than
  // "receita" is called "Gasto".
  return (
    <Card accent={c.accent}>
      <T size={13} weight="700" tone="accent" style={{ letterSpacing: 1 }}>
        SUGESTÃO
      </T>
      <T size={30} weight="800" style={{ marginVertical: sp(4) }}>
        {amount ? money(amount) : 'Valor a conferir'}
      </T>
      <T weight="600">{`${type === 'receita' ? 'Entrada' : 'Gasto'} · ${category}`}</T>
      <T size={14} tone="muted">{`${description} · ${fmtBR(date)}`}</T>
      <Row gap={10} style={{ marginTop: sp(14) }}>
        <Button icon="checkmark" label="Revisar e salvar" onPress={review} style={{ flexGrow: 2 }} />
        <Button
          variant="secondary"
          label="Descartar"
          onPress={() => router.replace('/')}
          style={{ flexGrow: 1 }}
        />
      </Row>
    </Card>
  );
}
