/*
 * Offers the forms in the profile to be sent to one client, with a link to the settings where they
 * are made. A tap marks the form as being worked on, waits for `sendForm` and then takes the mark
 * away. The mark changes the text on the row but does not block further taps.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';

import { ListItem, Panel, TextLink } from '@/components/ui';
import { countQuestions } from '@/lib/clientes/fichas/customForms';
import { useSendForm } from '@/lib/clientes/fichas/useSendForm';
import type { Client } from '@/lib/data/records';
import type { CustomForm } from '@/lib/perfil/areaSettings';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/** The forms of the business, each to be sent with a tap. */
export function SendForms({ client }: { client: Client }) {
  const router = useRouter();
  const { forms = [] } = useProfile().profile;
  const { sendForm } = useSendForm(client);
  /** The form whose link is being made. */
  const [making, setMaking] = useState<string | null>(null);

  const send = async (form: CustomForm) => {
    setMaking(form.id);
    await sendForm(form);
    // Clears the mark if it is still this form's. When A is tapped and then B, the mark is on B;
    // the end of A leaves it there, and the end of B removes it.
    setMaking((now) => (now === form.id ? null : now));
  };
  return (
    <Panel title="Enviar formulário" action="Gerenciar" onAction={() => router.push('/ajustes/formularios')}>
      {forms.length === 0 && (
        <TextLink to="/ajustes/formularios">Crie seu primeiro formulário em Mais › Formulários.</TextLink>
      )}
      {forms.map((form) => (
        <ListItem
          key={form.id}
          area="velmoras"
          icon="whatsapp"
          title={form.title}
          subtitle={countQuestions(form)}
          right={form.id === making ? 'Criando…' : 'Enviar link'}
          rightTone="accent"
          chevron={false}
          accessibilityLabel={`Enviar link do formulário ${form.title}`}
          onPress={() => void send(form)}
        />
      ))}
    </Panel>
  );
}
