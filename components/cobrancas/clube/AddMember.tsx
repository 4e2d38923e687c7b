/*
 * Signs a client up for the club, first as a button, then as a form. The form state lives here and
 * not in MemberForm, which is mounted only while the form is open. Submitting hands over a member
 * that the club store saves; the saved record gives the name for the toast and the id for the
 * caller.
 */
import { useState } from 'react';

import { Button, InSight } from '@/components/ui';
import { newMember, readClubForm } from '@/lib/cobrancas/clube/clubForm';
import { club } from '@/lib/cobrancas/clube/stores';
import { useData } from '@/lib/data/records/DataProvider';
import { useForm } from '@/lib/form/useForm';
import { useToday } from '@/lib/format/useNow';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { MemberForm } from './MemberForm';

type Props = {
  /** Who joins, when that is known before. */
  clientId?: string;
  onAdded: (id: string) => void;
};

/** The button that opens the form, and the form, which keeps what was typed while it is closed. */
export function AddMember({ clientId, onAdded }: Props) {
  const { items, save } = club.use();
  const { nameOf } = useData();
  const { show } = useToast();
  const { sp } = useTheme();
  const today = useToday();
  // A client known from the start opens the form at once. Only the first render reads this, so a
  // later change of clientId does not open it.
  const [isOpen, setOpen] = useState(clientId !== undefined);
  const state = useForm(newMember(clientId ?? '', today), readClubForm(items, today));
  const { form, submit, reset } = state;
  if (!isOpen) {
    return (
      <Button
        icon="person-add"
        label="Novo assinante"
        onPress={() => setOpen(true)}
        style={{ marginBottom: sp(14) }}
      />
    );
  }

  const add = async () => {
    const isAdded = await submit((member) => {
      const { id, planName } = save(member);
      show(`${nameOf(member.clientId)} entrou no ${planName}.`);
      setOpen(false);
      onAdded(id);
    });
    // Without this the next signup would start with the client just added. A failed submit skips
    // it.
    if (isAdded) reset({ clientId: '' });
  };
  const cancel = () => {
    // Hands the current values back to the form, so cancelling does not empty it.
    reset(form);
    setOpen(false);
  };
  return (
    <InSight>
      <MemberForm state={state} members={items} onSave={add} onCancel={cancel} />
    </InSight>
  );
}
