/*
 * Checks what the app tells and asks the person: toasts, sheets and dialogs, drawn together under
 * their providers as the web build renders them. `show` puts a test's content beside
 * `DialogLayer`, inside `ToastProvider`; small components made in the tests then raise a toast or
 * open a sheet from a button. Time is faked, so a toast ends or a sheet finishes closing when
 * `wait` moves the clock. What a test looks for is found by role, name or text, as a person or a
 * screen reader would find it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState, type ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { useHolding } from '@/lib/home/held';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { useToast, type ToastOptions } from '@/lib/toast/useToast';

import { Button } from './Button';
import { confirm, DialogLayer } from './confirm';
import { Field } from './Field';
import { Sheet } from './Sheet';
import { ToastProvider } from './ToastProvider';

const AREA = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

// Must come before `show`, so that timers set while rendering are already the fake ones that
// `wait` moves.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function show(app: ReactNode) {
  render(
    <SafeAreaProvider initialMetrics={AREA}>
      <ThemeProvider>
        <ToastProvider>
          {app}
          <DialogLayer />
        </ToastProvider>
      </ThemeProvider>
    </SafeAreaProvider>,
  );
  await wait(0);
}

/**
 * The async variant also runs promise callbacks between timers, and `act` applies the state
 * changes that follow. `wait(0)` therefore settles promises without letting noticeable time pass.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const pressEscape = () => fireEvent.keyUp(document, { key: 'Escape' });

describe('toasts', () => {
  function Say({ text, ...options }: ToastOptions & { text: string }) {
    const toast = useToast();
    return <Button label={`Dizer ${text}`} onPress={() => toast.show(text, options)} />;
  }

  test('"Desfazer" takes the change back and closes the toast', async () => {
    const undo = jest.fn();
    await show(<Say text="Cliente excluído." undo={undo} />);
    press('Dizer Cliente excluído.');
    // Still within reach after 4.9 seconds, far longer than the plain toast of the next test
    // stays.
    await wait(4900);
    press('Desfazer');
    expect(undo).toHaveBeenCalledTimes(1);
    expect(screen.queryByRole('alert')).toBeNull();
  });

  test('a new toast drops the undo of the one before and stays for its own time', async () => {
    const undo = jest.fn();
    await show(
      <>
        <Say text="Excluído." undo={undo} />
        <Say text="Salvo." />
      </>,
    );
    press('Dizer Excluído.');
    await wait(1000);
    press('Dizer Salvo.');
    expect(screen.queryByText('Desfazer')).toBeNull();
    // Counted from the second toast: it is there after 2400 ms and gone after 2600. Time left over
    // from the first, shown 1000 ms earlier, must neither shorten nor lengthen this.
    await wait(2400);
    expect(screen.getByRole('alert').textContent).toBe('Salvo.');
    await wait(200);
    expect(screen.queryByRole('alert')).toBeNull();
    expect(undo).not.toHaveBeenCalled();
  });

  test('nothing leads away from a screen on which the app is held', async () => {
    const Held = () => {
      useHolding(true);
      return null;
    };
    const onPress = () => undefined;
    await show(
      <>
        <Held />
        <Say text="Horário liberado." action={{ label: 'Oferecer', onPress }} />
        <Say text="Não guardado." action={{ label: 'Tentar de novo', onPress, stays: true }} />
      </>,
    );
    press('Dizer Horário liberado.');
    // The whole text is compared, so a button "Oferecer" inside the toast would make this fail.
    expect(screen.getByRole('alert').textContent).toBe('Horário liberado.');
    press('Dizer Não guardado.');
    // An assertion by itself: `getByRole` throws where the button is missing. `stays` keeps this
    // action although the app is held.
    screen.getByRole('button', { name: 'Tentar de novo' });
  });

  test('what follows from a change leaves its "Desfazer" in reach', async () => {
    const undo = jest.fn();
    await show(
      <>
        <Say text="Concluído." about="visit" undo={undo} />
        <Say text="Sessão descontada." about="visit" />
      </>,
    );
    press('Dizer Concluído.');
    // Both toasts are `about` the same "visit", so the second takes over the undo of the first
    // instead of dropping it.
    press('Dizer Sessão descontada.');
    press('Desfazer');
    expect(undo).toHaveBeenCalledTimes(1);
    // Once the undo has been used, the same toast comes without one: nothing may linger from the
    // earlier change.
    press('Dizer Sessão descontada.');
    expect(screen.queryByText('Desfazer')).toBeNull();
  });

  test('what else a change has done is told beside it, whichever is known first', async () => {
    await show(
      <>
        <Say text="Excluído." undo={() => undefined} />
        <Say text="O Pix está nas pendências." joins />
      </>,
    );
    for (const texts of [
      ['Excluído.', 'O Pix está nas pendências.'],
      ['O Pix está nas pendências.', 'Excluído.'],
    ]) {
      for (const text of texts) press(`Dizer ${text}`);
      // The order of the text is the same in both rounds, whichever toast came first. "Desfazer"
      // follows without a space because `textContent` simply joins the button's label to the
      // message.
      expect(screen.getByRole('alert').textContent).toBe('Excluído. O Pix está nas pendências.Desfazer');
      // Closes the toast, so that the next round doesn't join what this one left.
      press('Desfazer');
    }
  });

  test('an open sheet does not hide them', async () => {
    await show(
      <Sheet visible title="Novo" onClose={() => {}}>
        <Say text="Informe o nome." />
      </Sheet>,
    );
    press('Dizer Informe o nome.');
    // Being in the document isn't enough: the toast has to be drawn within the dialog, or the
    // sheet would cover it.
    expect(screen.getByRole('dialog').contains(screen.getByRole('alert'))).toBe(true);
  });

  test('one that outlasts the sheet opened after it is read once that has closed', async () => {
    function Booking() {
      const [open, setOpen] = useState(false);
      return (
        <>
          <Say text="Salvo." outlasts />
          <Button label="Avisar" onPress={() => setOpen(true)} />
          <Sheet visible={open} title="Mensagem" onClose={() => setOpen(false)}>
            <Button label="Cancelar" onPress={() => setOpen(false)} />
          </Sheet>
        </>
      );
    }
    await show(<Booking />);
    press('Dizer Salvo.');
    press('Avisar');
    // Far longer than a plain toast stays, so the toast can't have been timed while the sheet was
    // open. After the closing it is still there at 2 seconds and gone by 5.
    await wait(9000);
    press('Cancelar');
    await wait(2000);
    expect(screen.getByRole('alert').textContent).toBe('Salvo.');
    await wait(3000);
    expect(screen.queryByRole('alert')).toBeNull();
  });
});

test('a sheet takes the focus, closes by Escape or a press beside it, and gives the focus back', async () => {
  function Form() {
    const [open, setOpen] = useState(false);
    return (
      <>
        <Button label="Editar" onPress={() => setOpen(true)} />
        <Sheet visible={open} onClose={() => setOpen(false)} title="Cliente">
          {open && <Field label="Nome" autoFocus />}
        </Sheet>
      </>
    );
  }
  await show(<Form />);
  // Both ways of closing run on the same form, so the second round also shows that the sheet opens
  // properly again.
  for (const close of [pressEscape, () => press('Fechar')]) {
    const opener = screen.getByRole('button', { name: 'Editar' });
    // `fireEvent.click` doesn't move the focus as a real click does, so the opener is focused by
    // hand; otherwise there would be nothing to give it back to.
    act(() => opener.focus());
    fireEvent.click(opener);
    expect(screen.getByRole('dialog').contains(document.activeElement)).toBe(true);
    close();
    await wait(400);
    expect(screen.queryByRole('dialog')).toBeNull();
    expect(document.activeElement).toBe(opener);
  }
});

test('questions wait for their turn, and closing one is a no', async () => {
  await show(null);
  const answers: string[] = [];
  const ask = (title: string) =>
    confirm({ title, confirmLabel: 'Excluir' }).then((yes) => answers.push(`${title} ${yes}`));
  // All three are asked in one go and queue up in `dialogs`, of which the first is drawn.
  act(() => {
    void ask('Primeira');
    void ask('Segunda');
    void ask('Terceira');
  });
  expect(screen.queryByText('Segunda')).toBeNull();
  press('Excluir');
  // The answer changes the queue at once, but `then` runs later. Waiting lets the next question be
  // drawn before it gets its own answer.
  await wait(0);
  pressEscape();
  await wait(0);
  press('Cancelar');
  await wait(400);
  expect(answers).toEqual(['Primeira true', 'Segunda false', 'Terceira false']);
  expect(screen.queryByRole('dialog')).toBeNull();
});
