/*
 * Draws one contact as a row that works as a checkbox, and the box that goes with it. dupOf
 * decides which form the row takes: with null it can be marked, and warns when there is no mobile
 * number; otherwise it is disabled and dimmed, with a badge at its end and no box.
 */
import { memo } from 'react';
import { View } from 'react-native';

import { Badge, Ico, Press, T } from '@/components/ui';
import { numbersOf } from '@/lib/clientes/contatos/contactClient';
import type { PreparedContact } from '@/lib/clientes/contatos/contacts';
import { isMobileE164 } from '@/lib/format/e164';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  contact: PreparedContact;
  marked: boolean;
  /**
   * Takes a list of ids so that one function serves both a single row and "mark all". A row passes
   * just its own id and the opposite of its present mark.
   */
  onMark: (ids: string[], on: boolean) => void;
};

/** A contact to mark; one who is a client already only says so. */
export const ContactLine = memo(function ContactLine({ contact, marked, onMark }: Props) {
  const { c, sp } = useTheme();
  const { id, name, emails, e164, dupOf } = contact;
  const numbers = numbersOf(contact);
  // Screen readers get one label for the whole row. filter(Boolean) drops the parts that are
  // empty, so a new contact without e-mail is read as name and numbers, with no stray commas. The
  // badge tells a match by phone from one that rests on something else, which is shown as "Mesmo
  // nome".
  return (
    <Press
      role="checkbox"
      selected={marked}
      disabled={dupOf !== null}
      label={[name, numbers, emails[0], dupOf && 'já é cliente'].filter(Boolean).join(', ')}
      onPress={() => onMark([id], !marked)}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 60,
        paddingVertical: sp(10),
        borderBottomWidth: 1,
        borderBottomColor: c.border,
        opacity: dupOf ? 0.7 : 1,
      }}
    >
      <Box checked={dupOf ? null : marked} />
      <View style={{ flex: 1, gap: 2 }}>
        <T weight="700" numberOfLines={3}>
          {name}
        </T>
        <T size={13} tone="muted">
          {numbers}
        </T>
        {emails[0] && (
          <T size={12} tone="muted" numberOfLines={1}>
            {emails[0]}
          </T>
        )}
        {!dupOf && !isMobileE164(e164) && (
          <T size={12} tone="warn">
            Sem celular: entra sem WhatsApp
          </T>
        )}
      </View>
      {dupOf && (
        <Badge
          icon="checkmark"
          label={dupOf.by === 'telefone' ? 'Já é cliente' : 'Mesmo nome'}
          color={c.green}
        />
      )}
    </Press>
  );
});

/** The box of a line that is marked as a whole; with null only its place. */
export function Box({ checked }: { checked: boolean | null }) {
  const { c, fs } = useTheme();
  // The icon and the empty place share this size, so names line up between rows with a box and
  // rows without one.
  const size = fs(26);
  if (checked === null) return <View style={{ width: size }} />;
  return (
    <Ico name={checked ? 'checkbox' : 'square-outline'} size={size} color={checked ? c.accentInk : c.muted} />
  );
}
