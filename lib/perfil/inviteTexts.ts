/*
 * Holds the stock wordings of the messages that bring clients back, and picks the invitation for a
 * profile. The wordings are also what stored texts are compared with, here and in the kits, to
 * tell a stock text from one that the person wrote. That comparison is exact, so after a change of
 * wording a stored copy of the former one counts as the person's own.
 */
import { profKind, type ProfessionKind } from './professions';
import type { Profile } from './records';

/**
 * Sent when the profession is of the kind 'outro'. The link has a line to itself, so that the line
 * can go when there is no link and the rest still reads well.
 */
export const VELMORA_DEFAULT =
  'Oi {nome}, tudo bem? Já faz {dias} dias do seu último {servico}. Que tal deixar em dia? Tenho horários esta semana.\n' +
  'Agende por aqui: {link_agenda}';

/** The default of an earlier version. */
export const VELMORA_OLD =
  'Olá {nome}, tudo bem? Já está chegando a hora do seu próximo {servico}. Quer agendar? Tenho horários esta semana.';

export const BOASVINDAS_DEFAULT =
  'Oi {nome}, obrigado pela visita! Foi um prazer atender você no {servico}. Quando quiser voltar, é só marcar por aqui: {link_agenda}';

/**
 * fillTemplate does not work out {visitas} itself, so the caller has to pass the number in its
 * values.
 */
export const MARCO_DEFAULT =
  'Oi {nome}! Hoje fechamos {visitas} visitas juntos. Muito obrigado pela confiança! Para o próximo horário: {link_agenda}';

/**
 * Leaving out 'outro' in the type makes the compiler ask for a text for each other kind, which is
 * why returnTemplate can index the table without a fallback. The kits take their invitation from
 * here too, so an edit changes both. The texts for comercio and alimentacao carry no link and ask
 * for a reply instead.
 */
export const VELMORA_BY_KIND: Record<Exclude<ProfessionKind, 'outro'>, string> = {
  barbearia:
    'Fala, {nome}! Tudo certo? Já faz {dias} dias do seu último {servico} 💈 Tá na hora de dar aquele trato no visual. Bora marcar?\n' +
    'Escolhe teu horário aqui: {link_agenda}',
  salao:
    'Oi {nome}! 💖 Já faz {dias} dias do seu último {servico}. Que tal reservar seu horário e manter tudo lindo?\n' +
    'Agende por aqui: {link_agenda}',
  estetica:
    'Oi {nome}! ✨ Já faz {dias} dias desde o seu último atendimento de {servico}. Para manter o resultado, o ideal é seguir o ritmo das sessões. Vamos agendar a próxima?\n' +
    'Agende por aqui: {link_agenda}',
  unhas:
    'Oi {nome}! 💅 Já faz {dias} dias desde o seu último atendimento de {servico}. Bora deixar as unhas impecáveis de novo?\n' +
    'Agende por aqui: {link_agenda}',
  sobrancelha:
    'Oi {nome}! ✨ Já faz {dias} dias do seu último {servico}. Que tal renovar e manter o olhar em dia?\n' +
    'Agende por aqui: {link_agenda}',
  comercio:
    'Oi {nome}, tudo bem? Já faz {dias} dias da sua última compra ({servico}). Chegaram novidades por aqui, quer que eu te mostre? 🛍️',
  alimentacao:
    'Oi {nome}! 😋 Já faz {dias} dias do seu último pedido ({servico}). Bateu vontade? Estou aceitando encomendas para esta semana.',
  aulas:
    'Oi {nome}, tudo bem? Já faz {dias} dias da sua última {servico}. Vamos manter o ritmo? Tenho horários esta semana.\n' +
    'Agende por aqui: {link_agenda}',
  autonomo:
    'Oi {nome}, tudo bem? Já faz {dias} dias do último serviço ({servico}). Quer agendar o próximo? Tenho horários esta semana.\n' +
    'Agende por aqui: {link_agenda}',
  saude:
    'Oi {nome}, tudo bem? Já faz {dias} dias da sua última {servico}. Para manter o cuidado em dia, que tal marcar o velmora?\n' +
    'Agende por aqui: {link_agenda}',
  pets:
    'Oi {nome}! 🐾 Já faz {dias} dias do último {servico} do seu pet. Bora deixar ele cheiroso e bem cuidado de novo?\n' +
    'Agende por aqui: {link_agenda}',
  automotivo:
    'Oi {nome}, tudo bem? Já faz {dias} dias do último {servico} do seu carro. Que tal agendar a próxima para manter tudo em dia? 🚗\n' +
    'Agende por aqui: {link_agenda}',
};

/**
 * Reuses the very string of the table, so kitPatch still knows a chosen preset as a stock text and
 * can replace it when the trade changes.
 */
const preset = (id: keyof typeof VELMORA_BY_KIND, label: string) => ({
  id,
  label,
  text: VELMORA_BY_KIND[id],
});

/** Texts to start from when writing an own one. */
export const RETURN_PRESETS = [
  preset('barbearia', 'Barbearia'),
  preset('salao', 'Salão'),
  preset('estetica', 'Estética'),
  preset('unhas', 'Unhas'),
  preset('sobrancelha', 'Sobrancelha e cílios'),
  preset('comercio', 'Loja'),
  preset('alimentacao', 'Alimentação'),
  preset('aulas', 'Aulas'),
  preset('autonomo', 'Serviços gerais'),
  preset('saude', 'Saúde'),
  preset('pets', 'Pets'),
  preset('automotivo', 'Automotivo'),
  {
    id: 'geral',
    label: 'Geral',
    text:
      'Olá {nome}, tudo bem? Já faz {dias} dias do seu último {servico}. Que tal deixar em dia? Tenho horários esta semana.\n' +
      'Agende por aqui: {link_agenda}',
  },
];

/** The return invitation: the person's own text, else the one for the profession. */
export function returnTemplate({ templates, profession }: Pick<Profile, 'templates' | 'profession'>): string {
  // Just the two general texts, or an empty one, give way to the profession here. A stored text of
  // another trade is returned as it is: a barber who has the salon's text keeps sending it until
  // the change that kitPatch proposes is applied.
  const own = templates.velmora;
  if (own && own !== VELMORA_DEFAULT && own !== VELMORA_OLD) return own;
  const kind = profKind(profession);
  return kind === 'outro' ? VELMORA_DEFAULT : VELMORA_BY_KIND[kind];
}
