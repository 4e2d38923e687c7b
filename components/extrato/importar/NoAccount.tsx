/*
 * Fills the place of the import with two ways on when there is no account: choosing a PDF, which
 * is left to the parent, or adding an account by hand.
 */
import { useRouter } from 'expo-router';

import { Button, EmptyState } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** For someone who has no account yet that a statement could go to. */
export function NoAccount({ onPick }: { onPick: () => void }) {
  // `push` keeps the current screen in the history, so the person can come back to it after adding
  // the account.
  const { push } = useRouter();
  const { sp } = useTheme();
  return (
    <EmptyState
      icon="wallet-outline"
      title="Cadastre uma conta ou envie o PDF"
      text="O extrato entra na conta escolhida (ex.: Nubank, Caixa, Mercado Pago). Com o PDF do banco, o Velmora cria a conta para você."
      action={
        <>
          <Button label="Escolher PDF do extrato" onPress={onPick} />
          <Button
            variant="secondary"
            label="Adicionar conta"
            onPress={() => push('/pessoal/contas-bancarias')}
            style={{ marginTop: sp(10) }}
          />
        </>
      }
    />
  );
}
