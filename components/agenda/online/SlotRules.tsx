/*
 * Sets the spacing of the offered times, the least notice and how far ahead clients can book, each
 * a number in the shared booking form.
 */
import { ChoiceField, Panel, T } from '@/components/ui';
import type { SettingsProps } from '@/lib/agenda/useBookingSettings';

/**
 * The three lists hold bare numbers in different units: minutes here, then hours, then days.
 */
const STEPS = [15, 30, 60].map((minutes) => [minutes, `${minutes} min`] as const);
/**
 * 0 stands for no notice and reads "Nenhuma"; 12 reads "12 h".
 */
const NOTICE = [0, 2, 12, 24].map((hours) => [hours, hours === 0 ? 'Nenhuma' : `${hours} h`] as const);
const AHEAD = [7, 15, 30, 60].map((days) => [days, `${days} dias`] as const);

/** Which free times clients are offered. */
export function SlotRules({ form, choice }: SettingsProps) {
  return (
    <Panel title="Regras">
      <ChoiceField {...choice('step')} label="Intervalo entre horários" options={STEPS} />
      <ChoiceField {...choice('noticeHours')} label="Antecedência mínima" options={NOTICE} />
      <ChoiceField {...choice('daysAhead')} label="Mostrar até" options={AHEAD} />
      <T size={13} tone="muted">
        A duração de cada serviço (Ajustes › Serviços) define quanto tempo o horário ocupa. Atendimentos já
        marcados bloqueiam o horário.
      </T>
    </Panel>
  );
}
