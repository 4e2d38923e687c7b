/*
 * Lists the sold rows in a sheet, to be searched and picked from. Rows go through an index, then
 * the search, then paging, and a press hands the whole row to `onChoose`. Closing is left to the
 * owner of the sheet, since picking does not call `onClose`.
 */
import { useMemo, useState } from 'react';

import { EmptyState, ListItem, SearchField, Sheet, ShowMore, usePaged } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { fmtBR } from '@/lib/format/dates';
import { buildIndex, searchIndex } from '@/lib/format/searchIndex';
import { useMoney } from '@/lib/format/useMoney';
import type { MoneyRow } from '@/lib/negocio/dinheiro/records';
import { nameOf, refOf, whatOf } from '@/lib/negocio/dinheiro/rowText';

type ChoiceProps = { rows: readonly MoneyRow[]; onChoose: (row: MoneyRow) => void };
type Props = ChoiceProps & { visible: boolean; onClose: () => void };

export const NotaSheet = ({ visible, onClose, ...choice }: Props) => (
  <Sheet visible={visible} title="De que é a nota?" onClose={onClose}>
    <Choice {...choice} />
  </Sheet>
);

function Choice({ rows, onChoose }: ChoiceProps) {
  const { clientById } = useData();
  const money = useMoney();
  const [query, setQuery] = useState('');
  // The index holds the same name, description and date that a line shows, so what can be read can
  // be searched. It is built anew only when the rows or the client lookup change, not on a new
  // query.
  const index = useMemo(
    () => buildIndex(rows, (row) => [nameOf(row, clientById), whatOf(row), fmtBR(row.date)]),
    [rows, clientById],
  );
  const found = useMemo(() => searchIndex(rows, index, query), [rows, index, query]);
  // Paging comes after the search, so a match on row 45 is found though a page holds 20. The last
  // line is judged by `shown`: with 20 lines up, it is the one at place 19.
  const { shown, rest } = usePaged(found, PAGE, query);
  return (
    <>
      <SearchField label="Buscar cliente, serviço ou data" onSearch={setQuery} />
      {shown.map((row, place) => (
        <ListItem
          key={refOf(row)}
          title={nameOf(row, clientById)}
          subtitle={`${whatOf(row)} · ${fmtBR(row.date)}`}
          right={money(row.amount)}
          chevron={false}
          last={place === shown.length - 1}
          onPress={() => onChoose(row)}
        />
      ))}
      {shown.length === 0 && <EmptyState icon="search-outline" title="Nada encontrado" />}
      <ShowMore {...rest} noun="" />
    </>
  );
}

const PAGE = 20;
