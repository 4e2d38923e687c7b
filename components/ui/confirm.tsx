import { useSyncExternalStore } from 'react';
import { ScrollView } from 'react-native';

import { createListeners } from '@/lib/data/listeners';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Button } from './Button';
import { Overlay } from './Overlay';
import { Row } from './Row';
import { T } from './T';

type Notice = { title: string; message?: string };
type Question = Notice & {
  confirmLabel: string;
  cancelLabel?: string;
  /** For what can't be taken back. */
  danger?: boolean;
};
type Dialog = Notice & Partial<Question> & { answer: (yes: boolean) => void };

/** Dialogs wait here for their turn; the first one is on screen. */
let dialogs: readonly Dialog[] = [];
const { listen, tell } = createListeners();

/** Asks before something is done. Closing the dialog in any other way is a no. */
export function confirm(question: Question): Promise<boolean> {
  return open(question);
}

/** Tells something that a toast is too short for; ends when the person has read it. */
export async function notice(text: Notice): Promise<void> {
  await open(text);
}

/** Draws the dialogs; stands once, at the root of the app. */
export function DialogLayer() {
  const dialog = useSyncExternalStore(listen, current, current);
  const { c, sp } = useTheme();
  const answer = (yes: boolean) => dialog?.answer(yes);
  return (
    <Overlay
      visible={dialog !== undefined}
      onClose={() => answer(false)}
      label={dialog?.title}
      kind="dialog"
      panelStyle={{
        width: '88%',
        maxWidth: 400,
        padding: sp(20),
        borderRadius: 20,
        borderWidth: 1,
        borderColor: c.border,
        backgroundColor: c.surface,
      }}
    >
      {dialog && <DialogText {...dialog} />}
    </Overlay>
  );
}

function DialogText({ title, message, confirmLabel, cancelLabel = 'Cancelar', danger, answer }: Dialog) {
  const { sp } = useTheme();
  const wide = { flexGrow: 1 };
  return (
    <>
      {/* In large letters a long message scrolls, so that the buttons stay on the screen. */}
      <ScrollView style={{ flexGrow: 0, flexShrink: 1 }}>
        <T heading={2} size={18} weight="800">
          {title}
        </T>
        {message && (
          <T size={15} tone="muted" style={{ marginTop: 8 }}>
            {message}
          </T>
        )}
      </ScrollView>
      {/* As at the end of a form, "Cancelar" goes below where both don't fit on a line. */}
      <Row gap={10} style={{ flexWrap: 'wrap-reverse', marginTop: sp(20) }}>
        {confirmLabel && (
          <Button label={cancelLabel} variant="secondary" onPress={() => answer(false)} style={wide} />
        )}
        <Button
          label={confirmLabel ?? 'Entendi'}
          variant={danger ? 'danger' : 'primary'}
          onPress={() => answer(true)}
          style={wide}
        />
      </Row>
    </>
  );
}

function open(text: Omit<Dialog, 'answer'>): Promise<boolean> {
  return new Promise((resolve) => {
    const dialog: Dialog = {
      ...text,
      answer: (yes) => {
        change(dialogs.filter((other) => other !== dialog));
        resolve(yes);
      },
    };
    change([...dialogs, dialog]);
  });
}

function change(next: readonly Dialog[]) {
  dialogs = next;
  tell();
}

function current() {
  return dialogs[0];
}
