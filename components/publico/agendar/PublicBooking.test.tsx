/*
 * Drives the whole booking page against a faked server, to see what the client is told and what
 * gets booked when a coupon is refused or the agenda changes while the page is open. open puts the
 * fake in place of fetch, renders the page and chooses a day; fillIn needs that day's times, so it
 * comes after. A test that needs a change calls set before sending, then looks at the words on the
 * page and at the requests gathered in booked.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import { DEFAULT_PROFILE } from '@/lib/perfil/defaults';
import type { PublicAgenda } from '@/lib/publico/answers';
import { previewOf } from '@/lib/publico/preview';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { PublicBooking } from './PublicBooking';

/**
 * The tests count on service d1 costing 45 here: less the coupon's 10 that makes 35, and raised by
 * 5 it makes 50.
 */
const AGENDA = {
  ...previewOf({ ...DEFAULT_PROFILE, name: 'Studio Ana' }, '2027-03-05').agenda,
  members: [{ id: 'bia', name: 'Bia' }],
  has_coupons: true,
  referral: { kind: 'percent', amount: 10 },
} satisfies PublicAgenda;

/** Bia's day is full; VOLTA is a coupon. Gives what was booked. */
async function open() {
  const booked: Record<string, unknown>[] = [];
  // The answers read this variable at each call, so the next request meets what set has changed,
  // while the page still holds the agenda it loaded before.
  let agenda: PublicAgenda = AGENDA;
  const answers: Record<string, (args: Record<string, unknown>) => unknown> = {
    get_public_agenda: () => agenda,
    get_public_slots: ({ p_member }) => (p_member === 'bia' ? [] : ['10:00']),
    // Knows the code in capitals only, so "volta" is accepted just because the page sends it as
    // "VOLTA". has_coupons is looked at on each call, so a coupon taken once can be refused later.
    check_coupon: ({ p_code }) =>
      p_code === 'VOLTA' && agenda.has_coupons ? { ok: true, discount: 10, price: 35 } : { ok: false },
    // Refuses for the service, the policy, the coupon or the price, in that order, and records
    // only what passes all four. A refusal is returned as an Error, not thrown, for the fake fetch
    // below to recognise.
    request_booking: (args) => {
      const service = agenda.services.find(({ id }) => id === args.p_service);
      if (!service) return new Error('agenda indisponível');
      if (agenda.policy && !args.p_accept) return new Error('política não aceita');
      if (args.p_coupon && !agenda.has_coupons) return new Error('cupom inválido');
      // Only a rise is refused: 45 sent against 50 fails, while 50 against 50 goes through.
      if (service.price > Number(args.p_price)) return new Error('o preço subiu');
      booked.push(args);
      return { token: 'abc', status: 'pendente', deposit: 0 };
    },
  };
  global.fetch = jest.fn(async (address: string, { body }: { body: string }) => {
    // The last piece of the address names the function that is asked for. A name without an answer
    // here gives null, which counts as a good response.
    const answer = answers[address.split('/').pop()!]?.(JSON.parse(body)) ?? null;
    return { ok: !(answer instanceof Error), json: async () => answer };
  }) as unknown as typeof fetch;
  // The link already names service d1 and Bia, so the days are offered without a press on either.
  render(
    <ThemeProvider>
      <PublicBooking slug="ana" query={{ ref: 'MARI123', servico: 'd1', profissional: 'bia' }} />
    </ThemeProvider>,
  );
  fireEvent.click(await screen.findByRole('button', { name: 'sex 5 mar' }));
  /** The professional changes the settings. */
  const set = (fields: Partial<PublicAgenda>) => void (agenda = { ...agenda, ...fields });
  return { booked, set };
}

/**
 * A change event sets the whole value at once, so typing into a filled field replaces what was
 * there.
 */
const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
const send = () => fireEvent.click(screen.getByRole('button', { name: 'Enviar pedido' }));

/** Chooses ten o'clock with the professional, and tells who comes. */
async function fillIn() {
  // The link chose Bia, whose day is full, so ten o'clock is offered only after changing to
  // someone else.
  fireEvent.click(screen.getByRole('button', { name: 'Studio Ana' }));
  fireEvent.click(await screen.findByRole('button', { name: '10:00' }));
  type('Nome', 'Zeca Lima');
  type('WhatsApp', '71999991234');
}

test('a coupon is applied by sending too, and one that is refused is told first', async () => {
  const { booked } = await open();
  expect(screen.getByText(/você ganha 10% de desconto/)).toBeTruthy();
  await screen.findByText(/^A agenda de Bia está cheia neste dia/);
  await fillIn();
  type('Cupom de desconto (opcional)', 'nada');
  // Nothing pressed "Aplicar" before this: sending has to check the typed code by itself.
  send();
  await screen.findByText('Cupom inválido ou vencido.');
  expect(booked).toEqual([]);

  type('Cupom de desconto (opcional)', 'volta');
  send();
  await screen.findByText('Pedido enviado!');
  expect(screen.getByText('Cupom aplicado: − R$ 10,00 · você paga R$ 35,00')).toBeTruthy();
  // The array has to hold exactly one request, so this also shows that the refused attempt left
  // nothing behind. Within the request only the named field is compared.
  expect(booked).toMatchObject([{ p_coupon: 'VOLTA' }]);
});

test('a coupon that was used meanwhile takes its discount with it, before anything is booked', async () => {
  const { booked, set } = await open();
  await fillIn();
  type('Cupom de desconto (opcional)', 'volta');
  fireEvent.click(screen.getByRole('button', { name: 'Aplicar' }));
  await screen.findByText(/^Cupom aplicado/);
  // Switched off after the discount is on the page, so what the client sees is no longer what the
  // server grants.
  set({ has_coupons: false });
  send();
  await screen.findByText('Cupom inválido ou vencido.');
  expect(screen.queryByText(/^Cupom aplicado/)).toBeNull();
  expect(booked).toEqual([]);
});

test('nobody books at a higher price than the page has shown, and what was typed stays', async () => {
  const { booked, set } = await open();
  await fillIn();
  // Puts d1 at 50 on the server while the page still shows 45.
  set({ services: AGENDA.services.map((service) => ({ ...service, price: service.price + 5 })) });
  send();
  await screen.findByText('O preço subiu. Agora é R$ 50,00: se estiver de acordo, envie de novo.');
  expect(booked).toEqual([]);
  // Sending again is the client's consent: the page now knows the new price, and p_price goes out
  // as 50.
  send();
  await screen.findByText('Pedido enviado!');
  expect(booked).toMatchObject([{ p_name: 'Zeca Lima', p_time: '10:00', p_price: 50 }]);
});

test('a page that was open while a policy was written shows it, and what was typed stays', async () => {
  const { booked, set } = await open();
  await fillIn();
  set({ policy: { text: 'Avise antes.', cancel_hours: 0, fee_type: 'none', fee_value: null } });
  send();
  // The first attempt books nothing but brings the policy onto the page, so the box has to be
  // waited for. The second one carries p_accept.
  fireEvent.click(await screen.findByRole('checkbox'));
  send();
  await screen.findByText('Pedido enviado!');
  expect(booked).toMatchObject([{ p_name: 'Zeca Lima', p_time: '10:00', p_accept: true }]);
});

test('who has chosen a service that is gone by now chooses another, and what was typed stays', async () => {
  const { booked, set } = await open();
  await fillIn();
  const left = AGENDA.services.filter(({ id }) => id !== 'd1');
  set({ services: left });
  send();
  await screen.findByText('Esse serviço não está mais disponível. Escolha outro.');
  fireEvent.click(screen.getAllByRole('radio')[0]!);
  // Day and time are chosen anew for the other service. Name and phone are not typed again, and
  // p_name below shows that they were kept.
  fireEvent.click(await screen.findByRole('button', { name: 'sex 5 mar' }));
  fireEvent.click(await screen.findByRole('button', { name: '10:00' }));
  send();
  await screen.findByText('Pedido enviado!');
  expect(booked).toMatchObject([{ p_name: 'Zeca Lima', p_service: left[0]!.id }]);
});
