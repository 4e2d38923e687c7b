/*
 * Edits the questions of the intake form, and tells the user that the filled forms are kept in
 * each client's profile.
 */
import { IntakeQuestions } from '@/components/clientes/fichas/IntakeQuestions';
import { Screen, T } from '@/components/ui';

export default function FichaAjustes() {
  return (
    <Screen title="Ficha de anamnese" subtitle="Perguntas para o cliente" back>
      <IntakeQuestions />
      <T size={14} tone="muted">
        A ficha fica no perfil de cada cliente (botão “Ficha de anamnese”), com assinatura na tela e data.
      </T>
    </Screen>
  );
}
