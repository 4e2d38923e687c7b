/*
 * Gathers the open slots once and shares them among the choices, the ready message and the offers
 * to returning clients.
 */
import { OfferChoices } from '@/components/agenda/vagos/OfferChoices';
import { ReturnOffers } from '@/components/agenda/vagos/ReturnOffers';
import { SlotsMessage } from '@/components/agenda/vagos/SlotsMessage';
import { Screen, T } from '@/components/ui';
import { useOpenSlots } from '@/lib/agenda/horarios/useOpenSlots';

export default function HorariosVagos() {
  // Called here and spread into the three components so that they work on one state; a separate
  // call in each could let the message drift from the choices made.
  const slots = useOpenSlots();
  return (
    <Screen title="Horários vagos" back>
      <T size={14} tone="muted" style={{ marginBottom: 16 }}>
        Junte os horários livres num texto pronto e mande no WhatsApp: status, grupo de clientes ou para quem
        está no dia de voltar. Nada é enviado sozinho.
      </T>
      <OfferChoices {...slots} />
      <SlotsMessage {...slots} />
      <ReturnOffers {...slots} />
      <T size={13} tone="muted">
        Os horários saem do seu expediente da agenda online, sem os atendimentos marcados e as folgas.
      </T>
    </Screen>
  );
}
