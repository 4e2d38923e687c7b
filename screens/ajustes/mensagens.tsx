/*
 * Hosts the editor of the WhatsApp message templates, which needs no save button on this screen.
 */
import { TemplatesEditor } from '@/components/perfil/TemplatesEditor';
import { Screen } from '@/components/ui';

export default function Mensagens() {
  return (
    <Screen title="Mensagens" subtitle="Modelos do WhatsApp (salvos automaticamente)" back>
      <TemplatesEditor />
    </Screen>
  );
}
