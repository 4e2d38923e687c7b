/*
 * Builds one business whose data gives the client pages something to show, and returns an address
 * and an expected button per page. Rows go in through `ask`, parents before the rows that name
 * them, and the backend's answers supply the slug and several of the tokens that end up in the
 * addresses. Other tokens are chosen here, so they need no reading back. The browser page is
 * needed just until the business is filled, and is closed inside, so a caller can't go on using
 * it.
 */
import type { Page } from 'playwright-core';

import { buildPix } from '../lib/cobrancas/pixCode';
import { addDays, today } from '../lib/format/dates';
import { monthOf } from '../lib/format/months';
import type { ClientPageName } from '../supabase/functions/_shared/clientPages';

import type { App } from './app';
import { fillBusiness } from './business';
import type { Ask } from './person';

/**
 * Shared by the settings and the payment link, so both name the same receiver. The name has 27
 * characters, two more than the 25 that a Pix code holds for it.
 */
const PIX = { key: '52998224725', name: 'Maria Aparecida Vasconcelos', city: 'Salvador' };
const ADDRESS = 'Rua Conselheiro Saraiva, 1450, sala 302, Rio Vermelho';
/**
 * Visits, gift card, quote and queue refer to the service by this text and not by an id, so it has
 * to be the same in all of them.
 */
const SERVICE = 'Micropigmentação de sobrancelhas fio a fio';
const PHONE = '(71) 99999-1234';

/** One green point. */
const PHOTO =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkaGj4DwADhAGAZcuYlwAAAABJRU5ErkJggg==';

/** A business that uses all that clients see, with names as long as people have them. */
const SETTINGS = {
  name: 'Maria Aparecida Vasconcelos',
  profession: 'Esteticista e micropigmentadora',
  photo: PHOTO,
  bio: 'Atendo há 12 anos em Salvador, com hora marcada e material descartável.',
  city: 'Salvador',
  address: ADDRESS,
  instagram: '@mariaaparecidavasconcelos',
  contact_phone: PHONE,
  pix_key_type: 'cpf',
  pix_key: PIX.key,
  pix_name: PIX.name,
  pix_city: PIX.city,
  cancel_policy: 'Avise com um dia de antecedência. Atrasos de mais de 15 minutos remarcam o horário.',
  cancel_hours: 24,
  noshow_fee_type: 'percent',
  noshow_fee_value: 50,
  deposit_type: 'percent',
  deposit_value: 30,
  queue_enabled: true,
  checkin_enabled: true,
  google_review_url: 'https://example.com/avaliar',
  survey: { nps: true, question: 'O que faria você voltar mais vezes?' },
  loyalty: {
    pointsEnabled: true,
    perReal: 1,
    rewards: [
      { name: 'Hidratação profunda com massagem', cost: 100 },
      { name: 'Design de sobrancelhas', cost: 5000 },
    ],
  },
  coupons: [{ code: 'PRIMEIRAVEZ', kind: 'percent', amount: 10, until: null }],
  vitrine: {
    whatsapp: true,
    highlights: ['Material descartável', 'Estacionamento gratuito', 'Acessível para cadeirantes'],
    show_nps: true,
    packages: [
      { name: 'Pacote de manutenção trimestral', sessions: 4, price: 1390.5, note: 'Vale por 6 meses' },
    ],
    listed: true,
    catalog: true,
    catalog_note: 'Retirada no salão ou entrega em Salvador.',
  },
};

/**
 * Fills a business with something for each of the pages that its clients open, and gives their addresses, each
 * with a button that only shows with contents. The days lie far enough from today that no hour changes them.
 */
export async function clientLinks(
  app: App,
  page: Page,
  ask: Ask,
): Promise<Record<ClientPageName, [address: string, button: string]>> {
  // The row is spread last, so it may bring its own `updated_at`. The stored row comes back, and
  // with it values set by the backend, such as `confirm_token`.
  const add = async (table: string, row: object) =>
    (await ask('POST', table, { updated_at: Date.now(), ...row }))[0]!;
  // The booking address below is expected to show this name.
  await add('team_members', { id: 'bia', name: 'Beatriz Albuquerque', online: true });
  await add('products', {
    id: 'soap',
    name: 'Sabonete facial de argila verde',
    price: 39.9,
    category: 'Limpeza',
    photo: PHOTO,
  });
  await add('products', { id: 'oil', name: 'Óleo', price: 1239.9, category: 'Hidratação' });
  // A count of zero gives the oil a stock record, while the soap has none.
  await add('stock_moves', { id: 'count', product_id: 'oil', kind: 'ajuste', qty: 0 });
  // Team and products are stored before this call, the last one that uses the page.
  const slug = await fillBusiness(app, page, ask, SETTINGS);
  await page.close(); // the rest goes to the backend alone

  await add('services', { id: 'fio', name: SERVICE, price: 1250, duration_min: 150 });

  const client = { client_id: 'ana' };
  await add('clients', { id: 'ana', name: 'Ana Carolina Albuquerque', phone: PHONE });
  // Without a status: the past visits add theirs, and the coming one is sent as it is.
  const visit = { ...client, time: '10:00', service: SERVICE, value: 1250 };
  const past = { ...visit, status: 'Realizado', payment: 'Pago', rating_public: true };
  const said = {
    rating: 5,
    nps: 10,
    rating_comment: 'Ficou lindo, e foi sem dor nenhuma!',
    rated_at: new Date(),
  };
  // The age is part of the id, which keeps the five rated visits apart.
  for (const ago of [20, 40, 60, 80, 100]) {
    await add('appointments', { ...past, ...said, id: `past${ago}`, date: addDays(today(), -ago) });
  }
  // Leaves out `said`: the review page must still offer its send button, so this visit may not
  // have a rating yet.
  const done = await add('appointments', { ...past, id: 'done', date: addDays(today(), -3) });
  // The deposit is the 30 percent from the settings: 1250 × 0.30 = 375. It is still pending.
  const next = await add('appointments', {
    ...visit,
    id: 'next',
    date: addDays(today(), 4),
    deposit: 375,
    deposit_status: 'pendente',
    video_url: 'https://example.com/sala',
  });
  await add('packages', {
    ...client,
    id: 'pack',
    name: 'Manutenção trimestral',
    sessions_total: 4,
    price: 1390,
    paid: true,
  });
  // The link is made for a stored client, so this has to follow the row of `ana`.
  const portal = await ask<string>('POST', 'rpc/client_portal_link', { p_client: 'ana' });

  // One question of each of five kinds; the choice is the one that needs `options`, and the first
  // is the one that must be answered.
  const questions = [
    { id: 'a', label: 'Tem alguma alergia? Qual?', type: 'texto', required: true },
    { id: 'b', label: 'Está grávida ou amamentando?', type: 'simnao' },
    {
      id: 'c',
      label: 'Tipo de pele',
      type: 'escolha',
      options: ['Seca', 'Oleosa', 'Mista', 'Não sei dizer'],
    },
    { id: 'd', label: 'Quantos procedimentos já fez?', type: 'numero' },
    { id: 'e', label: 'Data do último procedimento', type: 'data' },
  ];
  // Sent without `add`, so no `updated_at` goes along. The token for the address is read from the
  // row that comes back.
  const [form] = await ask('POST', 'intake_requests', {
    ...client,
    questions,
    title: 'Anamnese facial',
    signature: true,
  });

  const gift = { code: 'VPABCDEFGH', amount: 1250, buyer: 'Roberto Albuquerque', recipient: 'Ana Carolina' };
  await add('gift_cards', {
    id: 'gift',
    ...gift,
    service: SERVICE,
    message: 'Feliz aniversário!',
    paid: true,
    expires: addDays(today(), 90),
  });
  // The lines make 1250 + 2 × 180.50 = 1611; less the discount of 111 that is the total of 1500
  // sent below. Change one and the others have to follow.
  const items = [
    { desc: SERVICE, qty: 1, price: 1250 },
    { desc: 'Retoque', qty: 2, price: 180.5 },
  ];
  const quote = { token: 'q'.repeat(32), client_name: 'Ana Carolina', title: 'Sobrancelhas e lábios', items };
  await add('quotes', {
    id: 'quote',
    ...quote,
    discount: 111,
    total: 1500,
    valid_until: addDays(today(), 15),
    notes: 'Em até 3 vezes sem juros.',
  });

  // With all weekdays in the group, the day booked below has a class no matter when the test runs.
  const everyDay = [0, 1, 2, 3, 4, 5, 6];
  await add('class_groups', {
    id: 'yoga',
    name: 'Yoga facial para iniciantes',
    days: everyDay,
    time: '19:00',
    capacity: 1,
    online: true,
  });
  // Needs the slug and the group stored above. With a capacity of 1, this booking takes the only
  // place of that day.
  const place = {
    p_slug: slug,
    p_group: 'yoga',
    p_date: addDays(today(), 5),
    p_name: 'Ana Carolina',
    p_phone: PHONE,
  };
  const { token: seat } = await ask<{ token: string }>('POST', 'rpc/book_class', place);
  // Puts somebody else in the queue, so its page opens with a person already waiting.
  await ask('POST', 'rpc/join_queue', {
    p_slug: slug,
    p_name: 'Joana',
    p_phone: '71988887777',
    p_service: SERVICE,
  });

  // The sums have to agree with the figures below: 12,500 for services and 230.50 from the store
  // make the revenue of 12,730.50, which is also Pix plus cash.
  const summary = {
    month: monthOf(today()),
    byMethod: { Pix: 12_500, Dinheiro: 230.5 },
    services: 12_500,
    attended: 10,
    store: 230.5,
  };
  // Profit is 12,730.50 − 3,420.90 = 9,309.60, and 61,230 of the limit of 81,000 is 75.6 percent,
  // rounded to 76.
  const figures = {
    revenue: 12_730.5,
    expenses: 3_420.9,
    profit: 9_309.6,
    das: 80.9,
    ytd: 61_230,
    meiLimit: 81_000,
    meiPct: 76,
  };
  const row = ['01/01/2027', 'Serviços', 'Receita', `${SERVICE} · Ana Carolina`, 'Serviços', 'Pago', 1250];
  const months = [{ summary: { ...summary, ...figures }, rows: [row], closedAt: null }];
  const share = 'a'.repeat(32);
  await ask('POST', 'accountant_shares', { token: share, data: { months }, updated_at: new Date() });

  // The return type asks for an entry for each `ClientPageName`, so a new page doesn't compile
  // until it has one here. The payment code stands behind `#`, a part that browsers don't send to
  // the server, and is encoded because it contains spaces.
  return {
    agendar: [`/agendar/${slug}`, 'Beatriz'],
    diretorio: ['/diretorio', 'Maria Aparecida'],
    p: [`/p/${slug}`, 'Agendar horário'],
    c: [`/c/${String(next.confirm_token)}`, 'Resgatar Hidratação'],
    avaliar: [`/avaliar/${String(done.confirm_token)}`, 'Enviar avaliação'],
    vale: [`/vale/${gift.code}`, 'Agendar meu horário'],
    pagar: [`/pagar#${encodeURIComponent(buildPix({ ...PIX, amount: 1250 }))}`, 'Copiar código Pix'],
    o: [`/o/${quote.token}`, 'Aceitar orçamento'],
    fila: [`/fila/${slug}`, 'Entrar na fila'],
    checkin: [`/checkin/${slug}`, 'Avisar que cheguei'],
    ficha: [`/ficha/${String(form?.token)}`, 'Enviar ficha assinada'],
    h: [`/h/${portal}`, 'Agendar de novo'],
    aulas: [`/aulas/${slug}`, 'Yoga facial'],
    descadastrar: [`/descadastrar/${slug}`, 'Descadastrar'],
    aula: [`/aula/${seat}`, 'Cancelar reserva'],
    contabil: [`/contabil/${share}`, 'PDF do mês'],
    catalogo: [`/catalogo/${slug}`, 'Adicionar Sabonete'],
  };
}
