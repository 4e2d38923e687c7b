/*
 * Walks the person through tomorrow's reminders, which they send one by one on WhatsApp.
 * useTomorrow holds the queue and the actions; progress and the next item are derived from that
 * queue on each render, so marking or sending a row moves the bar and the highlighted reminder
 * together.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { NextReminder } from '@/components/agenda/amanha/NextReminder';
import { ReminderRow } from '@/components/agenda/amanha/ReminderRow';
import { BlockedBanner } from '@/components/agenda/BlockedBanner';
import { Button, Card, EmptyState, Panel, ProgressBar, Screen, T } from '@/components/ui';
import { FROM_APP } from '@/lib/agenda/noticeHours';
import { nextInQueue, queueProgress } from '@/lib/agenda/tomorrowQueue';
import { useTomorrow } from '@/lib/agenda/useTomorrow';
import { fmtBR } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';

export default function LembretesAmanha() {
  const router = useRouter();
  const state = useTomorrow();
  // The whole state also goes to NextReminder, so the highlighted card and the rows below act on
  // the same queue.
  const { tomorrow, isRead, queue, mark, send } = state;
  // pct runs on a scale of 100 while ProgressBar takes a fraction: 50 is passed on as 0.5.
  const { sent, total, pct } = queueProgress(queue);
  const next = nextInQueue(queue);
  // Shared by both returns, so the title stays the same when the queue goes from empty to filled.
  const header = {
    title: 'Lembretes de amanhã',
    subtitle: `${fmtBR(tomorrow)} · você envia, um por um, no WhatsApp`,
    back: true,
  };
  // Returning here keeps "no next item" unambiguous below: with at least one reminder in the
  // queue, it means that all were sent.
  if (total === 0) {
    return (
      <Screen {...header}>
        <EmptyState
          isRead={isRead}
          icon="calendar-outline"
          title="Nenhum atendimento amanhã com WhatsApp"
          text={`Quando houver, a fila aparece aqui e o aviso da manhã${FROM_APP} traz você direto.`}
          action={<Button label="Marcar atendimento" onPress={() => router.push('/agendamento/novo')} />}
        />
      </Screen>
    );
  }
  return (
    <Screen {...header}>
      <BlockedBanner date={tomorrow} />
      <T weight="700" accessibilityLiveRegion="polite" style={{ marginBottom: 8 }}>
        {`${sent} de ${counted(total, 'enviado')}`}
      </T>
      <View style={{ marginBottom: 16 }}>
        <ProgressBar value={pct / 100} />
      </View>
      {next ? (
        <NextReminder item={next} tomorrow={state} />
      ) : (
        <Card>
          <T size={18} weight="800">
            Todos avisados
          </T>
          <T tone="muted">As respostas pelo link aparecem na agenda.</T>
        </Card>
      )}
      <Panel>
        {queue.map((item, place) => (
          <ReminderRow
            key={item.appt.id}
            item={item}
            last={place === total - 1}
            onSend={() => void send(item)}
            onSwitch={() => mark(item, !item.sent)}
          />
        ))}
      </Panel>
      <T size={13} tone="muted">
        Segure um nome para desmarcar. O app não envia nada sozinho.
      </T>
    </Screen>
  );
}
