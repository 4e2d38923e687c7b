/*
 * Gives a sentence that is no voice command to the assistant and shows its reply with the same
 * cards the assistant uses. With neither money nor an answer in it, it falls back to the
 * confirmation panel, which says it was not understood. Finishing or cancelling asks for an empty
 * text, which empties the caller's field and thereby removes this reply.
 */
import { useMemo, useState } from 'react';

import { Chip, Row } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { replyTo } from '@/lib/assistant/replyTo';
import { useAssistantContext } from '@/lib/assistant/useAssistantContext';
import type { VoiceCommand } from '@/lib/assistant/voz/records';
import { timeOf } from '@/lib/format/dates';
import { useToast } from '@/lib/toast/useToast';

import { AnswerCard } from './AnswerCard';
import { MoneyCard } from './MoneyCard';
import { ReminderCard } from './ReminderCard';
import { VoiceConfirmation } from './VoiceConfirmation';

type Props = {
  command: Extract<VoiceCommand, { kind: 'desconhecido' }>;
  ask: (text: string) => void;
};

/** What is no command may be a question, an entry or a reminder: the assistant knows. */
export function VoiceReply({ command, ask }: Props) {
  const { text } = command;
  const context = useAssistantContext();
  const { show } = useToast();
  // Holds the sentence that was said to be a plain entry, not a flag. For that sentence the debts
  // and the bill are left out of the reply below; another text no longer matches, and the full
  // reply counts again.
  const [plain, setPlain] = useState('');
  const found = useMemo(
    () => context && replyTo(text, { ...context, now: timeOf(new Date()) }),
    [text, context],
  );
  // Without a context there is no reply yet, so nothing is drawn, not even the words that it was
  // not understood.
  if (!found) return null;
  const { launch, answer, next } = found;
  if (!launch && !answer) return <VoiceConfirmation command={command} />;
  const clear = () => ask('');
  const tell = (said: string, undo?: () => void) => {
    show(said, { undo });
    clear();
  };
  // A reminder comes inside an answer. It gets a card of its own, and the answer is then not shown
  // a second time.
  const reminder = answer && 'reminder' in answer ? answer.reminder : undefined;
  return (
    <DoubleTapGuard shown={launch ? 'launch' : reminder && 'reminder'}>
      <MoneyCard
        reply={plain === text ? { launch, next: [] } : found}
        done={clear}
        tell={tell}
        other={() => setPlain(text)}
        cancel={clear}
      />
      {reminder ? (
        <ReminderCard reminder={reminder} onCreated={clear} onCancel={clear} />
      ) : (
        answer && <AnswerCard answer={answer} />
      )}
      <Row style={{ marginTop: 12 }}>
        {next.map((question) => (
          <Chip key={question} label={question} onPress={() => ask(question)} />
        ))}
      </Row>
    </DoubleTapGuard>
  );
}
