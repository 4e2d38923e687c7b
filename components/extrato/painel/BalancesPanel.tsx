/*
 * Lists the accounts that are not archived, each with a balance worked out from its opening amount
 * and the entries. Nothing is loaded here: accounts and entries come from the parent, and the
 * balances are made anew when one of the two changes. The panel's action leads to the screen of
 * the accounts.
 */
import { useRouter } from 'expo-router';
import { useMemo } from 'react';

import { ACCOUNT_ICON } from '@/components/pessoal/bancos/icons';
import { ListItem, Panel, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { accountBalance } from '@/lib/pessoal/balances';
import type { FinAccount, FinTransaction } from '@/lib/pessoal/records';

type Props = { accounts: readonly FinAccount[]; entries: readonly FinTransaction[] };

/** What lies in each account in use. */
export function BalancesPanel({ accounts, entries }: Props) {
  const { push } = useRouter();
  const money = useMoney();
  // Each account is reckoned against the whole list of entries, so the result is kept between
  // renders. The memo compares by identity: a parent that builds a new array at each render would
  // undo it.
  const used = useMemo(
    () =>
      accounts
        .filter(({ archived }) => !archived)
        .map((account) => ({ ...account, balance: accountBalance(account.id, account.opening, entries) })),
    [accounts, entries],
  );
  // The hint to add accounts also appears when there are accounts but all are archived. A balance
  // of exactly 0 keeps the default tone; only one below 0 turns red.
  return (
    <Panel title="Saldo por conta" action="Contas" onAction={() => push('/pessoal/contas-bancarias')}>
      {used.length === 0 && (
        <T size={14} tone="muted">
          Cadastre suas contas para ver o saldo de cada uma.
        </T>
      )}
      {used.map(({ id, name, kind, balance }) => (
        <ListItem
          key={id}
          icon={ACCOUNT_ICON[kind]}
          area="financeiro"
          title={name}
          right={money(balance)}
          rightTone={balance < 0 ? 'danger' : 'default'}
        />
      ))}
    </Panel>
  );
}
