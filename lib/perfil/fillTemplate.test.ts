/*
 * Checks, string for string, what a client reads once a template has gone through fillTemplate or
 * returnMessage. Two tables share one client and one visit: the first varies the visit and the
 * values, the second leaves links and sender's name empty and looks at how the sentence closes
 * around the gap. Both pass a fixed day, so that words such as 'amanhã' do not depend on the
 * clock. The last tests take the booking link from the sender's profile, and the invitation from
 * returnTemplate into returnMessage.
 */
import type { Appointment } from '@/lib/data/records';

import { DEFAULT_BOOKING } from './defaults';
import { fillTemplate, returnMessage, VIDEO_LINE } from './fillTemplate';
import { returnTemplate, VELMORA_BY_KIND, VELMORA_OLD } from './inviteTexts';
import { APP_URL } from './publicLinks';
import { DEFAULT_TEMPLATES } from './templates';

/**
 * The spaces around the name must not reach the message. Service and price differ from those of
 * the visit, so that a result shows its source: Corte and 80 from here, Luzes and 100 from there.
 */
const ana = { name: '  Ana Maria ', service: 'Corte', avgValue: 80, phone: '' };
const visit = {
  date: '2027-03-10',
  time: '14:30',
  service: 'Luzes',
  value: 100,
  status: 'Agendado',
  payment: 'Pendente',
  id: 'v',
  clientId: 'ana',
  createdAt: 1,
  updatedAt: 1,
} as Appointment;
const { lembrete, cobranca, boasvindas } = DEFAULT_TEMPLATES;
const video = 'https://meet.example/x';

// A paid deposit of 30 comes off once the visit is done: 'Agendado' still gives 100, 'Realizado'
// gives 100 - 30 = 70. The Pix code holds $& and {nome} to prove that a value goes in as it is,
// neither read as a replacement pattern nor filled again. {constructor} must stay in the text,
// although plain objects inherit a property of that name.
test.each<[template: string, Partial<Appointment> | null, values: Record<string, string>, message: string]>([
  [lembrete, {}, {}, 'Olá Ana, tudo bem? Confirmando seu horário de Luzes amanhã às 14:30.'],
  [
    lembrete,
    { confirmToken: 't' },
    {},
    `Olá Ana, tudo bem? Confirmando seu horário de Luzes amanhã às 14:30.\nConfirme ou remarque aqui: ${APP_URL}/c/t`,
  ],
  ['{dia}', { date: '2027-03-09' }, {}, 'hoje'],
  ['{dia}', { date: '2027-03-08' }, {}, 'no dia 08/03/2027'],
  ['{valor}', { deposit: 30, depositStatus: 'pago' }, {}, 'R$ 100,00'],
  ['{valor}', { deposit: 30, depositStatus: 'pago', status: 'Realizado' }, {}, 'R$ 70,00'],
  ['{servico} {valor} {dia}', null, {}, 'Corte R$ 80,00 '],
  [
    cobranca,
    {},
    {},
    'Olá Ana, tudo bem? Passando para lembrar do pagamento de R$ 100,00 referente a Luzes do dia 10/03/2027. Obrigado!',
  ],
  [
    '{valor} referente a {servico}',
    { status: 'No-show', value: 40, noShowFee: 40, priceBeforeFee: 100, videoUrl: video },
    {},
    'R$ 40,00 referente a Taxa de falta (Luzes)',
  ],
  ['Oi\n{pix}', {}, { pix: '0002$&{nome}' }, 'Oi\n0002$&{nome}'],
  ['Pague por {pix} hoje', {}, {}, 'Pague por hoje'],
  [
    boasvindas,
    {},
    { link_agenda: 'x.com/a', servico: 'Barba' },
    'Oi Ana, obrigado pela visita! Foi um prazer atender você no Barba. Quando quiser voltar, é só marcar por aqui: x.com/a',
  ],
  ['Já faz {dias} dias do seu último {servico}', {}, {}, 'Já está na hora do seu próximo Luzes'],
  ['Faz {dias} dias. {outro} {constructor}', {}, {}, 'Faz alguns dias. {outro} {constructor}'],
  ['Até lá!', { videoUrl: video }, {}, `Até lá!\n\n${VIDEO_LINE}${video}`],
  ['Entre: {video}', { videoUrl: video }, {}, `Entre: ${video}`],
  ['Até lá!', { videoUrl: video, status: 'Cancelado' }, {}, 'Até lá!'],
  ['Até lá!\nEntre: {video}', {}, {}, 'Até lá!'],
])('"%s" about %j with %j', (template, fields, values, message) => {
  // null has to stay null to reach the case without a visit, while {} gives the visit unchanged.
  const about = fields && { ...visit, ...fields };
  expect(fillTemplate(template, ana, about, undefined, values.pix, values, '2027-03-09')).toBe(message);
});

// A sentence that is there for the link goes whole, but a clause after a comma keeps its words and
// loses just the colon and the link. The dot in 1.200,00 must not pass for the end of a sentence.
test.each([
  [
    'Oi {nome}! Seu horário é {dia} às {hora}. Confirme aqui: {link} Até lá!',
    'Oi Ana! Seu horário é amanhã às 14:30. Até lá!',
  ],
  [
    'Oi {nome}, seu horário é {dia} às {hora}, confirme aqui: {link}',
    'Oi Ana, seu horário é amanhã às 14:30, confirme aqui',
  ],
  ['Senti sua falta 💖 Marque em {link_agenda}', 'Senti sua falta 💖'],
  ['Oi {nome}, marque aqui: {link_agenda}', 'Oi Ana, marque aqui'],
  ['Até {hora}!\nConfirme aqui:\n{link}\n\nObrigada', 'Até 14:30!\n\nObrigada'],
  ['Corte de R$ 1.200,00 por 900. Confirme: {link}', 'Corte de R$ 1.200,00 por 900.'],
  ['Parabéns, {nome}! Um beijo, {profissional}.', 'Parabéns, Ana! Um beijo.'],
  ['Até {dia}!\n— {profissional}', 'Até amanhã!'],
])('own words without link and signature: "%s"', (template, message) =>
  expect(fillTemplate(template, ana, visit, { name: '' }, '', {}, '2027-03-09')).toBe(message),
);

test('every text knows the agenda of who sends it', () => {
  const booking = { ...DEFAULT_BOOKING, enabled: true, slug: 'ana' };
  expect(fillTemplate('Marque: {link_agenda}', ana, null, { name: '', booking })).toBe(
    `Marque: ${APP_URL}/agendar/ana`,
  );
});

test('an invitation to come back leaves out what is not known', () => {
  const template = returnTemplate({
    profession: 'Barbeiro',
    templates: { ...DEFAULT_TEMPLATES, velmora: VELMORA_OLD },
  });
  expect(template).toBe(VELMORA_BY_KIND.barbearia);
  expect(returnMessage(template, ana, { days: 40, link: 'x.com/a' })).toBe(
    'Fala, Ana! Tudo certo? Já faz 40 dias do seu último Corte 💈 Tá na hora de dar aquele trato no visual. Bora marcar?\nEscolhe teu horário aqui: x.com/a',
  );
  // With no days given, the phrase that said 40 days turns into 'Já está na hora', and the line of
  // the link is dropped with its announcement.
  expect(returnMessage(template, ana)).toBe(
    'Fala, Ana! Tudo certo? Já está na hora do seu próximo Corte 💈 Tá na hora de dar aquele trato no visual. Bora marcar?',
  );
  const own = { ...DEFAULT_TEMPLATES, velmora: 'Volte, {nome}!' };
  expect(returnTemplate({ profession: 'Barbeiro', templates: own })).toBe('Volte, {nome}!');
});
