/*
 * Edits the public page through one form object, made once here and spread into the about,
 * highlights and packages panels, so that they work on the same values. The link and the photo
 * stand outside that form and get nothing from it.
 */
import { backOr } from '@/components/home/backOr';
import { ProfilePhoto } from '@/components/perfil/ProfilePhoto';
import { AboutPanel } from '@/components/perfil/vitrine/AboutPanel';
import { HighlightsPanel } from '@/components/perfil/vitrine/HighlightsPanel';
import { LinkPanel } from '@/components/perfil/vitrine/LinkPanel';
import { PackagesPanel } from '@/components/perfil/vitrine/PackagesPanel';
import { Panel, Screen, T } from '@/components/ui';
import { useLeaveQuestion } from '@/components/ui/useLeaveQuestion';
import { useStorefrontForm } from '@/lib/perfil/useStorefrontForm';

export default function VitrineAjustes() {
  const form = useStorefrontForm();
  const leave = () => backOr('/');
  const ask = useLeaveQuestion(form.isTyped, leave);
  // The back button goes through ask instead of calling leave directly, because ask was given
  // isTyped and can put its question before typed text is lost.
  return (
    <Screen title="Vitrine pública" subtitle="Sua página para divulgar" back={() => ask(leave)}>
      <LinkPanel />
      <Panel title="Foto">
        <ProfilePhoto />
      </Panel>
      <AboutPanel {...form} />
      <HighlightsPanel {...form} />
      <PackagesPanel {...form} />
      <T size={13} tone="muted">
        A página mostra só: nome, profissão, foto, apresentação, cidade, horários, destaques, serviços e
        preços, equipe que atende online, nota média e comentários que os clientes autorizaram (sem nomes) e,
        se você ativar, o NPS e o botão de WhatsApp. Nunca mostra dados de clientes; o endereço só aparece se
        você preencher.
      </T>
    </Screen>
  );
}
