import { fireEvent, render, screen } from '@testing-library/react';

import { DEFAULT_PROFILE } from '@/lib/perfil/defaults';
import { previewOf } from '@/lib/publico/preview';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { PublicBooking } from './PublicBooking';

const AGENDA = {
  ...previewOf({ ...DEFAULT_PROFILE, name: 'Studio Ana' }, '2027-03-05').agenda,
  members: [{ id: 'bia', name: 'Bia' }],
  has_coupons: true,
  referral: { kind: 'percent', amount: 10 },
};

/** Bia's day is full; VOLTA is a coupon. Gives what was booked. */
async function open() {
  const booked: Record<string, unknown>[] = [];
  const answers: Record<string, (args: Record<string, unknown>) => unknown> = {
    get_public_agenda: () => AGENDA,
    get_public_slots: ({ p_member }) => (p_member === 'bia' ? [] : ['10:00']),
    check_coupon: ({ p_code }) =>
      p_code === 'VOLTA' ? { ok: true, discount: 10, price: 35 } : { ok: false },
    request_booking: (args) => {
      booked.push(args);
      return { token: 'abc', status: 'pendente', deposit: 0 };
    },
  };
  global.fetch = jest.fn(async (address: string, { body }: { body: string }) => ({
    ok: true,
    json: async () => answers[address.split('/').pop()!]?.(JSON.parse(body)) ?? null,
  })) as unknown as typeof fetch;
  render(
    <ThemeProvider>
      <PublicBooking slug="ana" query={{ ref: 'MARI123', servico: 'd1', profissional: 'bia' }} />
    </ThemeProvider>,
  );
  fireEvent.click(await screen.findByRole('button', { name: 'sex 5 mar' }));
  return booked;
}

test('a coupon is applied by sending too, and one that is refused is told first', async () => {
  const booked = await open();
  expect(screen.getByText(/você ganha 10% de desconto/)).toBeTruthy();
  await screen.findByText(/^A agenda de Bia está cheia neste dia/);
  fireEvent.click(screen.getByRole('button', { name: 'Studio Ana' }));
  fireEvent.click(await screen.findByRole('button', { name: '10:00' }));
  const type = (label: string, value: string) =>
    fireEvent.change(screen.getByLabelText(label), { target: { value } });
  const send = () => fireEvent.click(screen.getByRole('button', { name: 'Enviar pedido' }));
  type('Nome', 'Zeca Lima');
  type('WhatsApp', '71999991234');
  type('Cupom de desconto (opcional)', 'nada');
  send();
  await screen.findByText('Cupom inválido ou vencido.');
  expect(booked).toEqual([]);

  type('Cupom de desconto (opcional)', 'volta');
  send();
  await screen.findByText('Pedido enviado!');
  expect(screen.getByText('Cupom aplicado: − R$ 10,00 · você paga R$ 35,00')).toBeTruthy();
  expect(booked).toMatchObject([{ p_coupon: 'VOLTA' }]);
});
