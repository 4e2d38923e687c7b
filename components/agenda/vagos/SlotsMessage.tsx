/*
 * Shows the ready text with the open times and sends it by WhatsApp, or explains that the schedule
 * is full. Both states lead to the online agenda settings: one to adjust working hours, the other
 * to switch on the link.
 */
import { useRouter } from 'expo-router';

import { Button, Card, EmptyState, Section, T } from '@/components/ui';
import type { OpenSlots } from '@/lib/agenda/horarios/useOpenSlots';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';

export function SlotsMessage({ message, link, choice }: OpenSlots) {
  const router = useRouter();
  const chat = useWhatsApp();
  const openSettings = () => router.push('/ajustes/agenda-online');
  // No message is taken to mean no free time in the chosen days. The wording follows the choice:
  // "hoje" for 1, "nesses dias" for 2 or 3.
  if (!message) {
    return (
      <EmptyState
        art="agenda"
        title="Agenda cheia"
        text={`Nenhum horário livre ${choice.days === 1 ? 'hoje' : 'nesses dias'} dentro do seu expediente.`}
        action={<Button small variant="secondary" label="Ajustar expediente" onPress={openSettings} />}
      />
    );
  }
  return (
    <Section title="Mensagem">
      <Card>
        <T selectable style={{ marginBottom: 14 }}>
          {message}
        </T>
        <Button
          icon="whatsapp"
          label="Enviar no WhatsApp"
          accessibilityLabel="Enviar horários vagos no WhatsApp"
          onPress={() => chat('', message)}
        />
        {!link && (
          <Button
            small
            variant="ghost"
            icon="link-outline"
            label="Ligar a agenda online para incluir o link"
            onPress={openSettings}
            style={{ marginTop: 8 }}
          />
        )}
      </Card>
    </Section>
  );
}
