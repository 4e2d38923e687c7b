/*
 * Offers the open times to clients whose return is due, one card each. The return info is sorted
 * into buckets, cut to a short list, and each button opens a chat with an invitation joined to the
 * first open day and the chosen discount.
 */
import { Button, Card, Ends, Section, T } from '@/components/ui';
import { offerText } from '@/lib/agenda/horarios/openSlots';
import type { OpenSlots } from '@/lib/agenda/horarios/useOpenSlots';
import { returnBuckets } from '@/lib/clientes/followUp';
import { invitation } from '@/lib/clientes/invitation';
import { useReturnInfo } from '@/lib/clientes/useReturnInfo';
import { counted } from '@/lib/format/words';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';

/**
 * Upper limit for the cards, over both buckets together.
 */
const MOST = 5;

/** The same times for the clients who are due back now. */
export function ReturnOffers({ days, today, choice }: OpenSlots) {
  const { profile } = useProfile();
  const chat = useWhatsApp();
  const { hoje, semana } = returnBuckets(useReturnInfo(), today);
  // Clients due today come before those of the week, so they get the places first: with 3 and 4 of
  // them, all with a phone, the list takes 3 and 2. Filtering before the cut keeps a client
  // without a phone from using up a place.
  const candidates = [...hoje, ...semana].filter(({ client }) => client.phone).slice(0, MOST);
  const [first] = days;
  // Without an open day there is nothing to offer, even if clients are due.
  if (!first || candidates.length === 0) return null;
  return (
    <Section title="Oferecer para quem está no dia de voltar">
      {candidates.map((info) => (
        <Card key={info.client.id}>
          <Ends
            end={
              <Button
                small
                icon="whatsapp"
                label="Oferecer"
                accessibilityLabel={`Oferecer horário para ${info.client.name}`}
                onPress={() =>
                  chat(info.client.phone, offerText(invitation(profile, info), first, today, choice.discount))
                }
              />
            }
            style={{ alignItems: 'center' }}
          >
            <T weight="700">{info.client.name}</T>
            <T size={13} tone="muted">
              {`${info.lastService || 'Atendimento'} · há ${counted(info.daysSince, 'dia')}`}
            </T>
          </Ends>
        </Card>
      ))}
    </Section>
  );
}
