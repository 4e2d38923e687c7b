/*
 * Ties an income entry to something already sold, so that its amount is not counted twice. The
 * state lies in `form.notaOf`: while it is set, the section names the sold row and offers to
 * change it; while it is empty, a button opens the sheet of rows. Choosing a row there fills the
 * form through `type`, which brings the first view back.
 */
import { useState } from 'react';

import { Button, Chip, Ends, T } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { nameOf, whatOf } from '@/lib/negocio/dinheiro/rowText';
import { notaFields, notaRef } from '@/lib/pessoal/mei/invoiceable';
import { useInvoiceable } from '@/lib/pessoal/mei/useInvoiceable';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { NotaSheet } from './NotaSheet';
import type { EntryFormState } from './useEntryForm';

/** The visit, the sale or the package that an invoice is of: its money counts there. */
export function NotaSection({ form, type }: Pick<EntryFormState, 'form' | 'type'>) {
  const { clientById } = useData();
  const { sp } = useTheme();
  const rows = useInvoiceable();
  const [isChoosing, setChoosing] = useState(false);
  // Matched by reference on each render, not stored. If the row is no longer among the invoiceable
  // ones, `sold` is undefined and a general text stands in for the name, while the link in the
  // form stays.
  const sold = rows.find((row) => notaRef(row) === form.notaOf);

  if (form.notaOf) {
    return (
      <>
        <Ends end={<Chip label="Trocar" onPress={() => type({ notaOf: '' })} />}>
          <T weight="700">
            {sold ? `${nameOf(sold, clientById)} · ${whatOf(sold)}` : 'Algo que já foi vendido'}
          </T>
        </Ends>
        <T size={13} tone="muted" style={{ marginTop: sp(6), marginBottom: sp(14) }}>
          O valor já conta ali. A nota só fica registrada: não entra de novo na receita nem na conta.
        </T>
      </>
    );
  }
  return (
    <>
      <T size={13} tone="muted">
        É de um atendimento, uma venda ou um pacote que já está aqui? Escolha qual, e o valor não conta duas
        vezes.
      </T>
      <Button
        small
        variant="secondary"
        label="Escolher"
        accessibilityLabel="Escolher de que é a nota"
        onPress={() => setChoosing(true)}
        style={{ alignSelf: 'flex-start', marginTop: sp(8), marginBottom: sp(14) }}
      />
      <NotaSheet
        rows={rows}
        visible={isChoosing}
        onClose={() => setChoosing(false)}
        onChoose={(row) => {
          // `notaFields` is given the current form as well as the row, and the name is undefined
          // when no client is found. The form is filled before the sheet closes.
          type(notaFields(form, row, clientById(row.clientId ?? '')?.name));
          setChoosing(false);
        }}
      />
    </>
  );
}
