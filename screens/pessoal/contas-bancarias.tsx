/*
 * Shows the accounts in use with their overall balance, and opens one form at the top for adding
 * or editing. useTopForm owns the open form and the scroller, AccountList asks for an edit, and
 * Reopen brings archived accounts back through the store's update. Transfers leave for the entry
 * form.
 */
import { useRouter } from 'expo-router';

import { AccountList } from '@/components/pessoal/bancos/AccountList';
import { AccountPanel } from '@/components/pessoal/bancos/AccountPanel';
import { Reopen } from '@/components/pessoal/Reopen';
import { useTopForm } from '@/components/pessoal/useTopForm';
import { Button, Screen, SkeletonList, T } from '@/components/ui';
import { useLists } from '@/lib/data/stores';
import { useMoney } from '@/lib/format/useMoney';
import { totalBalance } from '@/lib/pessoal/balances';
import { accounts as accountStore } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

export default function ContasBancarias() {
  const { push } = useRouter();
  const { ready, accounts, txs } = useLists('accounts', 'txs');
  const { update } = accountStore.use();
  const { sp } = useTheme();
  const money = useMoney();
  // open holds an account id or "nova", which matches no account and so gives an empty panel. It
  // is also the panel's key, so switching accounts remounts the form instead of keeping typed
  // values.
  const { scroller, open, setOpen, edit, close } = useTopForm();
  // Oldest first. filter returns a new array, so sorting in place leaves the store's own list
  // untouched.
  const inUse = accounts.filter(({ archived }) => !archived).sort((a, b) => a.createdAt - b.createdAt);

  if (!ready) {
    return (
      <Screen title="Contas e carteiras" back>
        <SkeletonList />
      </Screen>
    );
  }
  // The total is taken over accounts, not inUse, so archived ones are passed in as well.
  return (
    <Screen
      title="Contas e carteiras"
      subtitle={`Total ${money(totalBalance(accounts, txs))}`}
      back
      bottomPad={32}
      scroller={scroller}
    >
      {open ? (
        <AccountPanel key={open} account={accounts.find(({ id }) => id === open)} onClose={close} />
      ) : (
        <Button
          icon="add"
          label="Nova conta"
          onPress={() => setOpen('nova')}
          style={{ marginBottom: sp(14) }}
        />
      )}
      <AccountList list={inUse} onOpen={edit} />
      <Reopen list={accounts} told="Conta reaberta." update={update} />
      <Button
        variant="ghost"
        icon="swap-horizontal-outline"
        label="Transferir entre contas"
        onPress={() =>
          push({ pathname: '/pessoal/lancamento/[id]', params: { id: 'novo', tipo: 'transferencia' } })
        }
      />
      <T size={13} tone="muted" style={{ marginTop: sp(10) }}>
        Saldo = saldo inicial + receitas − despesas ± transferências (só lançamentos pagos).
      </T>
    </Screen>
  );
}
