/*
 * Puts the file downloads and the calendar link into one panel, with a text between them that sets
 * a file of the moment apart from a subscription that keeps itself up to date.
 */
import { Panel, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { CalendarLink } from './CalendarLink';
import { FileButtons } from './FileButtons';

/** The records as spreadsheets, and the agenda for other calendars. */
export function ExportPanel() {
  const { sp } = useTheme();
  return (
    <Panel title="Exportar meus dados (planilhas) e calendário">
      <FileButtons />
      <T size={14} tone="muted" style={{ marginVertical: sp(12) }}>
        CSV abre no Excel/Planilhas. Para ver a agenda sempre atualizada no Google Agenda, assine o link
        (atualiza a cada poucas horas, só leitura).
      </T>
      <CalendarLink />
    </Panel>
  );
}
