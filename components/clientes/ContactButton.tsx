/*
 * Fills the client form from a contact of the device. A press asks for one contact, `readContact`
 * turns it into form values with the known clients at hand, and `onPick` hands them to the form.
 * The warning comes back from the form and is read aloud when it appears.
 */
import { Button, T } from '@/components/ui';
import { hasAddressBook, pickOneContact } from '@/lib/clientes/contatos/deviceContacts';
import { readContact, type PickedContact } from '@/lib/clientes/contatos/pickedContact';
import { REFUSALS } from '@/lib/clientes/contatos/refusals';
import { useData } from '@/lib/data/records/DataProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { TO_SETTINGS } from '@/lib/toast/toSettings';
import { useToast } from '@/lib/toast/useToast';

type Props = { warning?: string; onPick: (contact: PickedContact) => void };

/** Takes a new client out of the phone's address book; a browser has none. */
export function ContactButton({ warning, onPick }: Props) {
  const { clients } = useData();
  const { sp } = useTheme();
  const { show } = useToast();
  if (!hasAddressBook) return null;

  const pick = async () => {
    const contact = await pickOneContact();
    // A text in place of a contact is the reason of a refusal and is told in a toast; only
    // 'blocked' adds the way to the settings. An empty result changes nothing.
    if (typeof contact === 'string') show(REFUSALS[contact], contact === 'blocked' ? TO_SETTINGS : undefined);
    else if (contact) onPick(readContact(contact, clients));
  };
  return (
    <>
      <Button
        label="Escolher um contato"
        icon="person-add-outline"
        variant="secondary"
        onPress={() => void pick()}
        style={{ marginBottom: sp(14) }}
      />
      {!!warning && (
        <T size={14} tone="warn" accessibilityLiveRegion="polite" style={{ marginBottom: sp(14) }}>
          {warning}
        </T>
      )}
    </>
  );
}
