/*
 * Lists costs with their category, day and marks for an invoice or a photo, or invites to a first
 * expense when the list is empty. A tap opens the record where it is edited: entries go to the
 * personal area, expenses to the form that also makes new ones, told apart by the `id` parameter.
 */
import { useRouter } from 'expo-router';

import { Button, EmptyState, ListItem, Panel } from '@/components/ui';
import { media } from '@/lib/data/media/stores';
import { dayLabel, type Day } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import type { Cost } from '@/lib/negocio/dinheiro/shownMoney';

type Props = { title?: string; list: readonly Cost[]; today: Day };

export function ExpensesPanel({ title, list, today }: Props) {
  const { push } = useRouter();
  const { items } = media.use();
  const money = useMoney();
  if (list.length === 0) {
    return (
      <EmptyState
        art="financeiro"
        title="Nenhuma despesa neste mês"
        text="Registre materiais e custos para ver seu lucro real. Dá para escanear a nota fiscal."
        action={<Button icon="add" label="Nova despesa" onPress={() => push('/despesa/nova')} />}
      />
    );
  }
  // Collecting the owners once spares a search through all media for each row. Media of any kind
  // counts as "foto" here.
  const withPhoto = new Set(items.map(({ ownerId }) => ownerId));
  return (
    <Panel title={title}>
      {list.map(({ id, description, category, date, nfeKey, value, isEntry }) => (
        <ListItem
          key={id}
          icon="receipt-outline"
          area="cobrancas"
          title={description || category}
          subtitle={[category, dayLabel(date, today), nfeKey && 'NFC-e', withPhoto.has(id) && 'foto']
            .filter(Boolean)
            .join(' · ')}
          right={`- ${money(value)}`}
          rightTone="danger"
          wrap
          onPress={() =>
            push({ pathname: isEntry ? '/pessoal/lancamento/[id]' : '/despesa/nova', params: { id } })
          }
        />
      ))}
    </Panel>
  );
}
