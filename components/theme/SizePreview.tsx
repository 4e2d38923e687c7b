import { Button, Panel, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Made of the ordinary kit, so it shows what a size does to every screen. */
export function SizePreview() {
  const { sp } = useTheme();
  return (
    <Panel title="Pré-visualização">
      <T size={18} weight="700">
        Maria Souza · 09:00
      </T>
      <T size={14} tone="muted" style={{ marginTop: sp(2), marginBottom: sp(12) }}>
        Consultoria · R$ 120,00
      </T>
      <Button small icon="checkmark" label="Exemplo de botão" onPress={() => {}} />
    </Panel>
  );
}
