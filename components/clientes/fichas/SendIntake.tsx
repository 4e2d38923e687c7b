/*
 * Sends the client a link to the intake and notes when the stored one was filled in remotely. The
 * questions come from the profile through `questionsOf`, as in `IntakePanels`, so the same list is
 * asked at home and on this phone.
 */
import { Button, T } from '@/components/ui';
import { questionsOf } from '@/lib/clientes/fichas/intake';
import { useSendForm } from '@/lib/clientes/fichas/useSendForm';
import type { Client } from '@/lib/data/records';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The client may also fill in the intake at home. */
export function SendIntake({ client }: { client: Client }) {
  const questions = questionsOf(useProfile().profile);
  const { sendIntake } = useSendForm(client);
  const { sp } = useTheme();
  // The note depends on the `remote` mark of the stored intake; without an intake there is none.
  return (
    <>
      <Button
        variant="secondary"
        icon="whatsapp"
        label="Enviar link para o cliente preencher"
        accessibilityLabel="Enviar link da ficha pelo WhatsApp"
        onPress={() => sendIntake(questions)}
        style={{ marginBottom: sp(14) }}
      />
      {client.intake?.remote && (
        <T size={14} tone="muted" style={{ marginBottom: sp(14) }}>
          Preenchida pelo cliente no celular dele.
        </T>
      )}
    </>
  );
}
