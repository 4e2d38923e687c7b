/*
 * Connects a calendar by link or by .ics file, so that its busy times disappear from online
 * booking. The hook holds the link, the running flag and the last outcome, and does the work; this
 * panel only decides which buttons can be pressed. State then reports on the last action and on
 * the stored connection.
 */
import { Button, Field, Panel, Row, T } from '@/components/ui';
import type { ExternalCalendarLink } from '@/lib/agenda/horarios/externalCalendar';
import { useExternalCalendar, type Outcome } from '@/lib/agenda/horarios/useExternalCalendar';
import { fmtMoment } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Takes https or webcal in upper or lower case, then at least one character and no spaces. Plain
 * http and an empty field fail, which keeps the import button disabled.
 */
const LINK = /^(https|webcal):\/\/\S+$/i;

/** Busy times of another calendar, which the public page then leaves out. */
export function ExternalCalendar() {
  const { calendar, link, setLink, running, outcome, ...actions } = useExternalCalendar();
  const { sp } = useTheme();
  // The link is trimmed for the test, so spaces around a pasted link do no harm, but one inside it
  // does. The file and disconnect buttons are disabled while an import runs.
  return (
    <Panel title="Agenda externa (Google, Apple, Outlook)">
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        Cole o link secreto do seu calendário (formato iCal/.ics) ou envie um arquivo .ics. Os horários
        ocupados lá somem da sua agenda online, sem marcar dois clientes no mesmo horário. O link é atualizado
        sozinho a cada 3 horas quando você abre o app.
      </T>
      <Field
        label="Link do calendário (.ics)"
        placeholder="https://…/basic.ics"
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
        value={link}
        onChangeText={setLink}
      />
      <Row>
        <Button
          small
          label="Importar link"
          loading={running}
          disabled={!LINK.test(link.trim())}
          onPress={() => void actions.bringLink()}
        />
        <Button
          small
          variant="secondary"
          label="Enviar arquivo .ics"
          disabled={running}
          onPress={() => void actions.bringFile()}
        />
        {calendar && (
          <Button
            small
            variant="ghost"
            label="Desconectar"
            disabled={running}
            onPress={() => void actions.disconnect()}
          />
        )}
      </Row>
      <State outcome={outcome} calendar={calendar} />
    </Panel>
  );
}

function State({ outcome, calendar }: { outcome: Outcome; calendar: ExternalCalendarLink | null }) {
  const { sp } = useTheme();
  const line = { marginTop: sp(10) };
  // Without a calendar all three come from an empty object, so there is no sync time and the last
  // line stays hidden.
  const { synced_at, events = 0, error } = calendar ?? {};
  // An outcome carries either an error or a message, and the key tells them apart. Without an
  // outcome this is falsy.
  const failed = outcome && 'error' in outcome;
  // After a success the message stands alone. After a failure, the time of the last sync and its
  // count of events stay below the error. With no outcome yet, only the sync line shows.
  return (
    <>
      {outcome && (
        <T size={14} tone={failed ? 'danger' : 'default'} accessibilityLiveRegion="polite" style={line}>
          {failed ? outcome.error : outcome.message}
        </T>
      )}
      {synced_at && (!outcome || failed) && (
        <T size={13} tone="muted" style={line}>
          {`Última atualização: ${fmtMoment(new Date(synced_at))} · ${counted(events, 'compromisso bloqueado', 'compromissos bloqueados')}`}
          {error && ` · erro: ${error}`}
        </T>
      )}
    </>
  );
}
