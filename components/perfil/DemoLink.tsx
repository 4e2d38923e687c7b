/*
 * Shows a link that loads the example data and confirms it with a toast. It draws nothing until
 * useDemo is ready, and nothing once the example data is there.
 */
import { Press, T } from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import { useDemo } from '@/lib/perfil/sample/useDemo';
import { useToast } from '@/lib/toast/useToast';

/** Offers the example data to someone who has just arrived. */
export function DemoLink() {
  const { ready, hasDemo, load } = useDemo();
  const { show } = useToast();
  const [loading, run] = useBusy();
  if (!ready || hasDemo) return null;

  const press = () =>
    run(async () => {
      // The toast waits for the load, so a load that fails is never announced as done.
      await load();
      show('Dados de exemplo carregados. Apague em Ajustes › Dados.');
    });
  return (
    <Press
      label="Carregar dados de exemplo"
      disabled={loading}
      onPress={() => void press()}
      style={{ minHeight: 44, justifyContent: 'center', borderRadius: 8 }}
    >
      <T size={14} tone="muted">
        Só quer conhecer?{' '}
        <T size={14} weight="700" tone="accent">
          {loading ? 'Carregando…' : 'Carregar dados de exemplo'}
        </T>
      </T>
    </Press>
  );
}
