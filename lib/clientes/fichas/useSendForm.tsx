/*
 * Stores a set of questions as a row in `intake_requests` and sends the client a link made from
 * the row's token. Both ways of sending build their own questions, wait for `makeLink`, and turn
 * to the chat only once there is a link. A null link ends them quietly, since `makeLink` has
 * already shown the failure.
 */
import type { Client } from '@/lib/data/records';
import { backend } from '@/lib/data/sync/backend';
import type { Database } from '@/lib/database.types';
import { firstName } from '@/lib/format/names';
import type { CustomForm, IntakeQuestion } from '@/lib/perfil/areaSettings';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useToast } from '@/lib/toast/useToast';

import { formLink, formShareText } from './customForms';

type Request = Database['public']['Tables']['intake_requests']['Insert'];

/** Sends a client questions to be answered, and signed, on their own phone. */
export function useSendForm({ id, name, phone }: Client) {
  const chat = useWhatsApp();
  const { show } = useToast();

  /** The link to the questions; null when the backend can't make one, or doesn't know the client yet. */
  const makeLink = async (asked: Omit<Request, 'client_id'>): Promise<string | null> => {
    // `client_id` is set last, and `asked` can't bring one by its type, so the row belongs to the
    // client given to the hook.
    const request = backend.from('intake_requests').insert({ ...asked, client_id: id });
    const { data } = await request.select('token').maybeSingle();
    if (!data) show('Não foi possível criar o link. Sincronize o cliente e tente de novo.');
    return data && formLink(APP_URL, data.token);
  };
  return {
    async sendIntake(asked: readonly IntakeQuestion[]) {
      // Just these three keys go into the row; whatever else a question holds stays here.
      const questions = asked.map(({ id: key, label, type }) => ({ id: key, label, type }));
      const link = await makeLink({ questions });
      if (!link) return;
      const text = `Olá ${firstName(name)}! Antes do seu atendimento, preencha e assine sua ficha por este link (vale 14 dias): ${link}`;
      chat(phone, text);
      show('Link criado. Quando o cliente assinar, você recebe um aviso.');
    },
    async sendForm({ id: form_id, title, signature, fields }: CustomForm) {
      // Checked before `makeLink`, so an empty form leaves no row behind.
      if (fields.length === 0) return show('Este formulário não tem perguntas.');
      const link = await makeLink({
        form_id,
        title,
        signature,
        questions: fields.map((field) => ({ ...field })),
      });
      if (!link) return;
      chat(phone, formShareText(firstName(name), title, link));
      show('Link criado (vale 14 dias). Você recebe um aviso quando o cliente responder.');
    },
  };
}
