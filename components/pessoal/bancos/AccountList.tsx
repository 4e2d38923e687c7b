/*
 * Shows each account it is given with its opening amount and its present balance, and hands the id
 * of a pressed one to the parent. Balances are not read from the account: `accountBalance` works
 * them out on each render from the opening amount and the entries in the store, so a new entry
 * shows here without the account being saved.
 */
import { EmptyState, ListItem, Panel } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import { accountBalance } from '@/lib/pessoal/balances';
import { ACCOUNT_KIND, type FinAccount } from '@/lib/pessoal/records';
import { txs } from '@/lib/pessoal/stores';

import { ACCOUNT_ICON } from './icons';

type Props = { list: FinAccount[]; onOpen: (id: string) => void };

/** The accounts with what lies in them now. */
export function AccountList({ list, onOpen }: Props) {
  // All entries are passed on for each account, together with its id, so the list needs no
  // grouping by account first.
  const { items } = txs.use();
  const money = useMoney();
  return (
    <Panel title={`${counted(list.length, 'conta')}`}>
      {list.map(({ id, name, kind, opening }) => (
        <ListItem
          key={id}
          icon={ACCOUNT_ICON[kind]}
          area="financeiro"
          title={name}
          subtitle={`${ACCOUNT_KIND[kind]} · inicial ${money(opening)}`}
          right={money(accountBalance(id, opening, items))}
          chevron={false}
          wrap
          onPress={() => onOpen(id)}
        />
      ))}
      {list.length === 0 && (
        <EmptyState
          inPanel
          icon="wallet-outline"
          title="Nenhuma conta"
          text="Cadastre conta corrente, poupança, carteira (dinheiro) e investimentos."
        />
      )}
    </Panel>
  );
}
