/*
 * Gathers three kinds of suggestions for the day: clients to write to, a free slot to fill and
 * prices to change. They arrive together from useForYou, and each kind gets its own block only if
 * it has something to show. The first contact also serves the free slot, as the client proposed
 * for it.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Button, Ends, Panel, T } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { addDays, fmtLong, type Day } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';
import { useMoney, useMoneyText } from '@/lib/format/useMoney';
import { useForYou } from '@/lib/home/useForYou';
import type { ContactTip, PriceTip, SlotTip } from '@/lib/life/records';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What would bring the business further today; nothing when all is done. */
export function TodayForYouCard({ today }: { today: Day }) {
  const { sp } = useTheme();
  const { contacts, slot, prices } = useForYou(today);
  // All three kinds must be empty before the panel goes; one price tip alone is enough to keep it.
  if (contacts.length === 0 && !slot && prices.length === 0) return null;
  return (
    <Panel title="Hoje para você">
      <View style={{ gap: sp(14) }}>
        {contacts.length > 0 && <Contacts contacts={contacts} />}
        {slot && <FreeTime slot={slot} contact={contacts[0]} today={today} />}
        {prices.map((tip) => (
          <Price key={tip.service} tip={tip} />
        ))}
      </View>
    </Panel>
  );
}

/**
 * Lists the contacts, each with a button that opens a chat. The message is put together at the
 * press, not while rendering, from the profile's template and the client looked up by id; the
 * phone number comes from the tip itself.
 */
function Contacts({ contacts }: { contacts: ContactTip[] }) {
  const { clientById } = useData();
  const { profile } = useProfile();
  const chat = useWhatsApp();
  return (
    <View style={{ gap: 8 }}>
      <T size={13} tone="muted">
        Quem chamar hoje
      </T>
      {contacts.map(({ clientId, name, phone, reason }) => (
        <Ends
          key={clientId}
          least={110}
          end={
            <Button
              small
              variant="secondary"
              icon="whatsapp"
              label={`Chamar ${firstName(name)}`}
              onPress={() =>
                chat(phone, fillTemplate(profile.templates.velmora, clientById(clientId), null, profile))
              }
            />
          }
          style={{ alignItems: 'center' }}
        >
          <T size={15} weight="700" numberOfLines={3}>
            {name}
          </T>
          <T size={13} tone="muted">
            {reason}
          </T>
        </Ends>
      ))}
    </View>
  );
}

type FreeTimeProps = { slot: SlotTip; contact?: ContactTip; today: Day };

/**
 * Offers the slot and, if there is a contact, a client for it. Encaixar hands date, time and that
 * client to the new appointment's route, so what the row proposes is also what the route receives.
 */
function FreeTime({ slot: { date, time }, contact, today }: FreeTimeProps) {
  const { push } = useRouter();
  // With today at 2025-03-10, a slot on 2025-03-11 reads Amanhã, and one on 2025-03-14 is written
  // out by fmtLong.
  const day = date === today ? 'Hoje' : date === addDays(today, 1) ? 'Amanhã' : fmtLong(date);
  // Spreading an undefined contact adds nothing, so without one the params have no clientId key at
  // all.
  const params = { date, time, ...(contact && { clientId: contact.clientId }) };
  return (
    <Ends
      end={
        <Button
          small
          variant="secondary"
          label="Encaixar"
          onPress={() => push({ pathname: '/agendamento/novo', params })}
        />
      }
      style={{ alignItems: 'center' }}
    >
      <T size={13} tone="muted">
        Melhor horário para encaixe
      </T>
      <T size={15} weight="700">
        {`${day} às ${time}${contact ? ` · sugestão: ${firstName(contact.name)}` : ''}`}
      </T>
    </Ends>
  );
}

/**
 * Sets the current price beside the suggested one. The amounts are written by money, while the
 * reason is text and passes through moneyText before it is shown. There is no button here; the
 * last line says where the price is changed.
 */
function Price({ tip: { service, current, suggested, reason } }: { tip: PriceTip }) {
  const money = useMoney();
  const moneyText = useMoneyText();
  return (
    <View>
      <T size={13} tone="muted">{`Preço sugerido · ${service}`}</T>
      <T size={15} weight="700">{`${money(current)} → ${money(suggested)}`}</T>
      <T size={12} tone="muted">{`Porque ${moneyText(reason)}. Ajuste em Ajustes › Serviços.`}</T>
    </View>
  );
}
