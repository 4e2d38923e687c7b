/*
 * Wraps FeedbackForm in a screen and states below it the support hours and answer time, both read
 * from the shared support constants.
 */
import { FeedbackForm } from '@/components/ajuda/FeedbackForm';
import { Screen, T } from '@/components/ui';
import { SUPPORT_HOURS, SUPPORT_SLA } from '@/lib/ajuda/support';

export default function Feedback() {
  return (
    <Screen title="Sugestão ou problema" subtitle="Quem faz o Velmora lê e responde" back bottomPad={24}>
      <FeedbackForm />
      <T size={13} tone="muted">
        {`${SUPPORT_SLA} ${SUPPORT_HOURS}. Vai junto só a versão do app, o aparelho e a profissão.`}
      </T>
    </Screen>
  );
}
