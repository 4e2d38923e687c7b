/*
 * Checks where the focus lands when a form is refused, for the client of a visit and for the
 * waiting list. Each test moves the focus elsewhere before pressing the button again, so that only
 * the refusal can have brought it back.
 */
import { act, fireEvent, screen } from '@testing-library/react';

import { Button } from '@/components/ui';
import { openScreen } from '@/lib/data/testing/openScreen';

import { WaitingPanel } from '../espera/WaitingPanel';

import { ClientSection } from './ClientSection';
import { useVisitForm } from './useVisitForm';

/** A computer, which has a keyboard. */
beforeAll(() => void (window.matchMedia = () => ({ matches: true }) as MediaQueryList));

/**
 * Names the focused element by its label, as the tests find it on the screen.
 */
const focused = () => document.activeElement?.getAttribute('aria-label');

/**
 * The smallest form that can be refused: the client section and a button that submits the state
 * both share.
 */
function Visit() {
  const visit = useVisitForm({});
  return (
    <>
      <ClientSection {...visit} />
      <Button label="Salvar" onPress={() => void visit.submit(jest.fn())} />
    </>
  );
}

test('a visit for somebody new who was only typed leads to what makes the client', async () => {
  const { press } = await openScreen(<Visit />);
  await press('Salvar');
  expect(focused()).toBe('Buscar cliente');
  fireEvent.change(screen.getByLabelText('Buscar cliente'), { target: { value: 'Dora' } });
  // The second round meets the same error as the first, and the focus has to move all the same. An
  // effect that watched only the error text would miss it.
  for (let times = 0; times < 2; times++) {
    act(() => screen.getByLabelText('WhatsApp da cliente (opcional)').focus());
    await press('Salvar');
    expect(focused()).toBe('Cadastrar "Dora" e escolher');
  }
});

test('the form of the waiting list begins at its first field, and a refused one leads back there', async () => {
  const { press } = await openScreen(<WaitingPanel />);
  await press('Adicionar: Aguardando (0)');
  expect(focused()).toBe('Cliente');
  act(() => screen.getByLabelText('Observação').focus());
  await press('Adicionar à lista');
  expect(focused()).toBe('Cliente');
});
