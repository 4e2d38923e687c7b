/*
 * Draws one statement line of the import preview: a checkbox, the description and amount, and
 * below them the date, a chip with the recognised kind, and badges for duplicates and matches. It
 * holds no state. Ticking the box and pressing the chip both hand the line back to the parent,
 * which must answer with a changed line.
 */
import { memo } from 'react';
import { View } from 'react-native';

import { Badge, Chip, Row, T } from '@/components/ui';
import { wasTyped } from '@/lib/extrato/conciliacao/previewTotals';
import type { PreviewLine } from '@/lib/extrato/conciliacao/records';
import { withoutTheirBank } from '@/lib/extrato/conciliacao/words/theirBank';
import { nameFirst } from '@/lib/extrato/nameFirst';
import { fmtShort } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ImportLine } from '../ImportLine';

/**
 * `memo` compares props by identity: a line changed in place would not be redrawn, and callbacks
 * made anew at each render would undo the saving. As both callbacks get the line, one function can
 * serve the whole list.
 */
type Props = {
  line: PreviewLine;
  onCheck: (line: PreviewLine) => void;
  /** Asks what the line really was. */
  onCorrect: (line: PreviewLine) => void;
};

/** A line of the statement: whether it comes in, and what it was recognised as. */
export const LineRow = memo(function LineRow({ line, onCheck, onCorrect }: Props) {
  const { c } = useTheme();
  const money = useMoney();
  // `dup`, `like` and `match` are independent, so one line can show all three. Any `dup` but
  // "repetido" is shown as a mere resemblance.
  const { row, type, category, scope, dup, like, match, include } = line;
  // The placeholder comes last, so it also covers a description that is empty after the bank's
  // words are taken out.
  const description = nameFirst(withoutTheirBank(row.description)) || '(sem descrição)';
  // Formatted without its sign, which is put in front below: −50 gives "−" and 50. Zero gets the
  // minus too.
  const amount = money(Math.abs(row.amount));
  const kind = `${type === 'transferencia' ? 'Transferência' : category} · ${SCOPE[scope]}`;
  return (
    <ImportLine include={include} label={`Importar ${description} ${amount}`} onCheck={() => onCheck(line)}>
      <View style={{ flex: 1, gap: 6 }}>
        <View style={{ flexDirection: 'row', gap: 10 }}>
          <T size={15} weight="600" numberOfLines={4} style={{ flex: 1 }}>
            {description}
          </T>
          <T size={15} weight="700" tone={row.amount > 0 ? 'green' : 'default'}>
            {`${row.amount > 0 ? '+' : '−'} ${amount}`}
          </T>
        </View>
        <Row>
          <T size={13} tone="muted">
            {fmtShort(row.date)}
          </T>
          <Chip label={kind} accessibilityLabel={`${kind}, ${description}`} onPress={() => onCorrect(line)} />
          {dup && (
            <Badge
              label={dup === 'repetido' ? 'Já importado' : 'Parecido com um lançamento'}
              color={c.warn}
            />
          )}
          {like && (
            <T size={13} tone="muted">
              {like.description}
            </T>
          )}
          {match && (
            <Badge
              icon={wasTyped(line) ? 'create-outline' : 'link-outline'}
              label={match.label}
              color={c.accentInk}
            />
          )}
        </Row>
      </View>
    </ImportLine>
  );
});

/**
 * Must have a name for each scope that a line can carry, or the chip would read "undefined".
 */
const SCOPE = { negocio: 'Negócio', pessoal: 'Pessoal' };
