/*
 * Offers one of two actions, depending on whether example data is present: loading it, or deleting
 * it after a question. Both go through useDemo, whose `hasDemo` also picks the text, so the panel
 * keeps no state of its own.
 */
import { Button, confirm, DeleteButton, Panel, T } from '@/components/ui';
import { useDemo } from '@/lib/perfil/sample/useDemo';
import { useTheme } from '@/lib/theme/ThemeProvider';

const QUESTION = {
  title: 'Apagar dados de exemplo?',
  message: 'Seus próprios cadastros não serão afetados.',
  confirmLabel: 'Confirmar',
  danger: true,
};

/** Puts the example data in, or takes it out again. */
export function DemoPanel() {
  const { ready, hasDemo, load, clear } = useDemo();
  const { sp } = useTheme();
  if (!ready) return null;

  // Only a yes to the question reaches `clear`; any other answer leaves the data as it is.
  const ask = async () => {
    if (await confirm(QUESTION)) await clear();
  };
  // Without `as const`, 'flex-start' would widen to string and no longer fit the style type of the
  // two buttons that share this.
  const button = {
    small: true,
    style: { alignSelf: 'flex-start', marginTop: sp(12) },
  } as const;

  return (
    <Panel title="Dados de exemplo">
      <T size={14} tone="muted">
        {hasDemo
          ? 'Há dados de demonstração (clientes, agenda, loja e pessoal).'
          : 'Quer ver o app funcionando antes de cadastrar? Carregue exemplos de clientes, agenda, produtos, vendas e ' +
            'finanças pessoais. Dá para apagar depois sem afetar seus dados.'}
      </T>
      {hasDemo ? (
        <DeleteButton {...button} label="Apagar dados de exemplo" onPress={ask} />
      ) : (
        <Button
          {...button}
          variant="secondary"
          icon="sparkles-outline"
          label="Carregar dados de exemplo"
          onPress={load}
        />
      )}
    </Panel>
  );
}
