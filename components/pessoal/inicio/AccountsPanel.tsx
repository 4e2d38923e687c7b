/*
 * Lists the accounts in use with a balance worked out at render time from the opening sum and the
 * transactions, not read from a stored figure. The header leads to managing the accounts, a row to
 * the entries filtered by its id.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { useLists } from '@/lib/data/stores';
import { useMoney } from '@/lib/format/useMoney';
import { accountBalance } from '@/lib/pessoal/balances';
import { ACCOUNT_KIND } from '@/lib/pessoal/records';

import { ACCOUNT_ICON } from '../bancos/icons';

/** The accounts in use with what lies in them; each opens its entries. */
export function AccountsPanel() {
  const { push } = useRouter();
  const money = useMoney();
  const { accounts, txs } = useLists('accounts', 'txs');
  // Only the accounts are filtered; accountBalance gets the whole transaction list together with
  // the account's id.
  const used = accounts.filter(({ archived }) => !archived);
  return (
    <Panel title="Contas" action="Gerenciar" onAction={() => push('/pessoal/contas-bancarias')}>
      {used.map(({ id, name, kind, opening }) => (
        <ListItem
          key={id}
          icon={ACCOUNT_ICON[kind]}
          area="financeiro"
          title={name}
          subtitle={ACCOUNT_KIND[kind]}
          right={money(accountBalance(id, opening, txs))}
          onPress={() => push({ pathname: '/lancamentos', params: { conta: id } })}
        />
      ))}
    </Panel>
  );
}
