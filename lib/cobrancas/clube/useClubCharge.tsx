/*
 * Builds the message for one member, opens the chat with it and then notes the reminder in the
 * club store. What is due is worked out at the moment of the call, so the kind asked for may
 * change.
 */
import { useData } from '@/lib/data/records/DataProvider';
import { today as dayNow } from '@/lib/format/dates';
import type { Month } from '@/lib/format/months';
import { firstName } from '@/lib/format/names';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';

import { clubPix } from './clubPix';
import { dueMonths, dueOf } from './dues';
import { withReminder } from './history';
import type { ClubMember, ClubReminder } from './records';
import { reminderText } from './reminderText';
import { club } from './stores';

/** Opens WhatsApp with a reminder of one month, or with a charge for all that is due, and notes it. */
export function useClubCharge(): (m: ClubMember, month: Month, kind: ClubReminder['kind']) => void {
  const { update } = club.use();
  const { clientById } = useData();
  const { pix, name } = useProfile().profile;
  const chat = useWhatsApp();
  return (member, month, asked) => {
    const client = clientById(member.clientId);
    // Without the client there is no name or phone, so nothing is opened or noted.
    if (!client) return;
    const today = dayNow();
    const due = asked === 'due' ? dueMonths(member, today) : [];
    // While nothing is due, a charge is a reminder.
    const kind = due.length > 0 ? 'due' : 'pre';
    // A charge covers all the due months, whichever month was passed in; the Pix amount is
    // multiplied by the same count.
    const months = due.length > 0 ? due : [month];
    const text = reminderText({
      first: firstName(client.name),
      plan: member.planName,
      price: member.price,
      kind,
      months,
      due: dueOf(member, month),
      pix: clubPix(pix, member, months.length),
      from: name,
    });
    chat(client.phone, text);
    // One entry stands for the whole charge, under its newest month: with January to March due, it
    // is noted for March.
    const { reminders } = withReminder(member, months.at(-1) ?? month, today, kind);
    update(member.id, { reminders });
  };
}
