/*
 * Lets the owner pick what share of the free times the public page holds back, as one choice bound
 * to the form's busyHidePct.
 */
import { Choices, Panel, T } from '@/components/ui';
import type { SettingsProps } from '@/lib/agenda/useBookingSettings';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Each pair is the number for the form and its chip: 0 gives "Desligado", 15 gives "Esconder 15%".
 * The const assertion keeps a pair a tuple instead of a list of mixed values.
 */
const SHARES = [0, 15, 30, 45, 60].map(
  (share) => [share, share === 0 ? 'Desligado' : `Esconder ${share}%`] as const,
);

/** A new business need not look empty. */
export function BusyLook({ form, choice }: SettingsProps) {
  const { sp } = useTheme();
  return (
    <Panel title="Parecer ocupado">
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        Esconde parte dos horários livres na agenda online, para a agenda não parecer vazia. O primeiro
        horário livre de cada dia sempre aparece, e quem você agendar por dentro do app não é afetado.
      </T>
      <Choices {...choice('busyHidePct')} options={SHARES} />
    </Panel>
  );
}
