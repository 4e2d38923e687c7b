/*
 * Explains when reminders are sent and lets the user switch them on and schedule them again.
 * Pressing the button runs activate from the hook, and the outcome comes back as result, the text
 * under the button.
 */
import { NoticesOff } from '@/components/agenda/lembretes/NoticesOff';
import { Button, ListItem, Panel, Screen, T } from '@/components/ui';
import { useActivation } from '@/lib/agenda/avisos/useActivation';
import { notificationsSupported } from '@/lib/agenda/notifications';

export default function AjustesNotificacoes() {
  // The result is shown only where notifications are supported; elsewhere the button is disabled
  // and a fixed sentence about the web takes its place. The text sits in a polite live region, so
  // a screen reader speaks the outcome after the press without the focus having to move.
  const { result, activate } = useActivation();
  return (
    <Screen title="Lembretes" back>
      <Panel title="Como funciona">
        <ListItem icon="agenda" title="24 horas antes" subtitle="Aviso para confirmar o cliente" wrap />
        <ListItem
          icon="time-outline"
          title="2 horas antes"
          subtitle="Último aviso antes do atendimento"
          wrap
        />
        <ListItem
          icon="cash-outline"
          title="Cobrança"
          subtitle="Dia seguinte às 9h, se o pagamento ficou pendente"
          wrap
        />
      </Panel>
      <NoticesOff>
        <T size={14} tone="muted" style={{ marginBottom: 14 }}>
          Os avisos chegam mesmo com o app fechado.
        </T>
      </NoticesOff>
      <Button
        icon="notifications-outline"
        label="Ativar e reagendar lembretes"
        disabled={!notificationsSupported}
        onPress={activate}
      />
      <T size={14} tone="muted" accessibilityLiveRegion="polite" style={{ marginTop: 12 }}>
        {notificationsSupported ? result : 'Na versão web os lembretes ficam desativados.'}
      </T>
    </Screen>
  );
}
