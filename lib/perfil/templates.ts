/*
 * Holds the message texts that a business starts with, the labels and hints under which the editor
 * lists them, and the earlier defaults by which an untouched text can be recognised. The same
 * template keys tie the tables together, and the invitation, welcome and milestone texts come from
 * a module of their own. Words in braces are places to be filled in for each client, so they must
 * be spelled exactly as the filler knows them.
 */
import { BOASVINDAS_DEFAULT, MARCO_DEFAULT, VELMORA_DEFAULT, VELMORA_OLD } from './inviteTexts';
import type { MessageTemplates, TemplateKey } from './records';

/** In the order in which the editor shows them. */
export const TEMPLATE_INFO: Record<TemplateKey, { label: string; hint: string }> = {
  lembrete: { label: 'Lembrete de horário', hint: 'Enviado antes do atendimento' },
  confirmacao: { label: 'Confirmação de agendamento', hint: 'Enviado logo após marcar' },
  cobranca: { label: 'Cobrança', hint: 'Para pagamentos pendentes' },
  velmora: { label: 'Convite de velmora', hint: 'Quando o cliente está perto de voltar' },
  aniversario: { label: 'Aniversário', hint: 'Parabéns no dia do aniversário' },
  avaliacao: { label: 'Pedido de avaliação', hint: 'Depois do atendimento realizado' },
  vaga: { label: 'Vaga liberada', hint: 'Oferecer horário para a lista de espera' },
  sumido: { label: 'Cliente sumido', hint: 'Campanha para quem não volta há muito tempo' },
  boasvindas: { label: 'Boas-vindas', hint: 'Depois da 1ª visita: obrigado e convite para voltar' },
  marco: { label: 'Marco de visitas', hint: 'Na 5ª, 10ª, 25ª… visita: agradecimento' },
};

/** What the editor offers; the filler knows {link_avaliacao} and {video} besides. */
export const PLACEHOLDERS =
  '{nome} {servico} {dia} {data} {hora} {valor} {profissional} {link} {pix} {dias} {link_agenda} {visitas}';

/**
 * Before changing one of these, consider EARLIER_TEMPLATES: a stored copy of the old wording can
 * be told from a text of the person's own only if that wording is listed there, character for
 * character. The reminder, the confirmation and the payment request show it: their earlier texts
 * are the present ones without what follows the first line break, the link or the Pix code. The
 * review request uses {link_avaliacao}, which the editor doesn't offer in PLACEHOLDERS, so that
 * list is not the full set of words that a default may contain.
 */
export const DEFAULT_TEMPLATES: MessageTemplates = {
  lembrete:
    'Olá {nome}, tudo bem? Confirmando seu horário de {servico} {dia} às {hora}.\n' +
    'Confirme ou remarque aqui: {link}',
  confirmacao:
    'Olá {nome}! Seu horário de {servico} está marcado para {data} às {hora}. Qualquer imprevisto, me avise. Até lá!\n' +
    'Para confirmar ou remarcar: {link}',
  cobranca:
    'Olá {nome}, tudo bem? Passando para lembrar do pagamento de {valor} referente a {servico} do dia {data}. Obrigado!\n' +
    'Pix copia e cola:\n' +
    '{pix}',
  velmora: VELMORA_DEFAULT,
  aniversario:
    'Feliz aniversário, {nome}! 🎉 Muita saúde e alegria. Como presente, seu próximo {servico} tem um carinho especial. Um abraço, {profissional}.',
  avaliacao: 'Oi {nome}, obrigado pela visita! Pode avaliar seu {servico} em 10 segundos? {link_avaliacao}',
  vaga: 'Oi {nome}! Abriu um horário {dia} às {hora} para {servico}. Quer ficar com ele? Me responde aqui que eu reservo.',
  sumido:
    'Oi {nome}, tudo bem? Faz um tempinho desde seu último {servico}, senti sua falta! Tenho horários esta semana. Quer marcar?',
  boasvindas: BOASVINDAS_DEFAULT,
  marco: MARCO_DEFAULT,
};

/** Defaults of earlier versions: who still has one of them never wrote a text of their own. */
export const EARLIER_TEMPLATES: Partial<MessageTemplates> = {
  lembrete: 'Olá {nome}, tudo bem? Confirmando seu horário de {servico} {dia} às {hora}.',
  confirmacao:
    'Olá {nome}! Seu horário de {servico} está marcado para {data} às {hora}. Qualquer imprevisto, me avise. Até lá!',
  cobranca:
    'Olá {nome}, tudo bem? Passando para lembrar do pagamento de {valor} referente a {servico} do dia {data}. Obrigado!',
  velmora: VELMORA_OLD,
};
