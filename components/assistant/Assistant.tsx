/*
 * Turns what is typed, tapped or spoken into a reply and draws the cards that fit it. The sentence
 * and the function that finds its reply are kept together in one state, so replacing that state
 * changes the field and the cards alike. The function is run on a deferred copy of the state, and
 * again when the records change. A reply with money goes to MoneyCard, one with a reminder to
 * ReminderCard, another answer to AnswerCard. When a card has done its work or is cancelled, the
 * state goes back to the empty one and the card disappears.
 */
import { useDeferredValue, useMemo, useState } from 'react';
import { View } from 'react-native';

import { Button, Chip, ChipBar, Field, Row, T } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import type { AssistantContext } from '@/lib/assistant/records';
import { replyAloud, replyTo, SILENCE, type Reply } from '@/lib/assistant/replyTo';
import { useSpeech } from '@/lib/assistant/voz/useSpeech';
import { timeOf } from '@/lib/format/dates';
import type { LifeAnswer } from '@/lib/life/records';
import { useToast } from '@/lib/toast/useToast';

import { AnswerCard } from './AnswerCard';
import { MoneyCard } from './MoneyCard';
import { ReminderCard } from './ReminderCard';
import { SpeakButton, SpeechNews } from './SpeakButton';
import { useVoiceReply } from './useVoiceReply';

/** What stands in the field, and how to find its reply. It follows the records: some may still be on their way. */
interface Asked {
  text: string;
  reply: (context: AssistantContext) => Reply;
}

/**
 * The clock is read at each call and replaces whatever time the context carries, so a sentence
 * that depends on the hour is read by the hour at which its reply is worked out.
 */
const replyNow = (text: string, context: AssistantContext): Reply =>
  replyTo(text, { ...context, now: timeOf(new Date()) });

/**
 * One shared object, because the component compares by identity with it to tell that the field was
 * cleared. A new object with the same empty text would not pass that test and would wait for the
 * deferred copy.
 */
const NOTHING: Asked = { text: '', reply: () => SILENCE };

type Props = {
  context: AssistantContext;
  /** Of the day at a glance: they need no question. */
  answers: LifeAnswer[];
};

/** Answers while one types. */
export function Assistant({ context, answers }: Props) {
  const { show } = useToast();
  const [asked, setAsked] = useState(NOTHING);
  // A letter shows at once; its reply may take a moment on a slow phone.
  const later = useDeferredValue(asked);
  // What was entered goes at once: a second tap would enter it again.
  const answered = asked === NOTHING ? asked : later;
  // Worked out anew when the sentence or the records change, not at each render. Toggling the
  // voice, for example, leaves the reply as it is.
  const reply = useMemo(() => answered.reply(context), [answered, context]);
  // An answer of null and one of undefined differ: null brings the line that says the question is
  // not understood, undefined brings nothing.
  const { launch, pays, bill, answer, next } = reply;
  const reminder = answer && 'reminder' in answer ? answer.reminder : undefined;
  const voice = useVoiceReply();

  // The text is fixed here but the records are passed in later, so a question asked while records
  // still load gets a better reply once they arrive, without being asked again.
  const ask = (text: string) => setAsked({ text, reply: (records) => replyNow(text, records) });
  // What was heard fills the field like typed text. The spoken reply is worked out here directly,
  // since the one for the screen comes from the deferred state and is not there yet at this point.
  const speech = useSpeech((text) => {
    ask(text);
    voice.say(replyAloud(replyNow(text, context)));
  });
  const clear = () => setAsked(NOTHING);
  // Keeps the sentence and its launch but drops the debts and the bill, so MoneyCard falls through
  // to the card for a plain entry or a sale on credit. The next letter typed calls ask and brings
  // the full reading back.
  const enterAnyway = () => setAsked({ ...asked, reply: () => ({ launch, next: [] }) });
  // Speaks and clears, without a toast. The card for settled debts and the reminder card end here.
  const finish = (said: string) => {
    voice.say(said);
    clear();
  };
  // Like finish, but first shows the words in a toast, which carries the way back where the card
  // gave one. It has to live in the toast because clearing removes the card.
  const tell = (said: string, undo?: () => void) => {
    show(said, { undo });
    finish(said);
  };

  return (
    <>
      <View style={{ gap: 8, marginBottom: 16 }}>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          <SpeakButton speech={speech} style={{ flex: 1 }} />
          <Button
            variant={voice.on ? 'primary' : 'secondary'}
            icon={voice.on ? 'volume-high-outline' : 'volume-mute-outline'}
            label={voice.on ? 'Voz ligada' : 'Ouvir'}
            accessibilityLabel={voice.on ? 'Resposta falada ligada' : 'Ouvir resposta em voz alta'}
            onPress={() => voice.toggle(answer?.a)}
          />
        </View>
        <SpeechNews speech={speech} hint="Funciona igual digitando." />
      </View>
      <Field
        label="Pergunte ou lance um gasto"
        placeholder={'Ex.: "quanto gastei com mercado?" ou "vendi 2 bolos por 30"'}
        multiline
        submitBehavior="blurAndSubmit"
        style={{ minHeight: 64 }}
        maxLength={120}
        value={asked.text}
        onChangeText={(text) => ask(text.replace('\n', ''))} // the answer stands there before Enter is pressed
      />
      <DoubleTapGuard shown={pays || bill ? 'pays' : launch ? 'launch' : reminder && 'reminder'}>
        <MoneyCard reply={reply} done={finish} tell={tell} other={enterAnyway} cancel={clear} />
        <ChipBar>
          {answers.map((one) => (
            <Chip
              key={one.id}
              label={one.q}
              selected={answer?.id === one.id}
              onPress={() => setAsked({ text: one.q, reply: () => ({ launch, answer: one, next: [] }) })}
            />
          ))}
        </ChipBar>
        {!launch && (
          <>
            {reminder ? (
              <ReminderCard
                reminder={reminder}
                onCreated={() => finish('Lembrete criado.')}
                onCancel={clear}
              />
            ) : (
              answer && <AnswerCard answer={answer} />
            )}
            {answer === null && (
              <T size={14} tone="muted" style={{ marginBottom: 8 }}>
                Ainda não sei responder isso. Você quis dizer:
              </T>
            )}
            {next.length > 0 && (
              <View style={{ gap: 8, marginBottom: 16 }}>
                {answer && (
                  <T size={13} weight="700" tone="muted">
                    Pergunte também
                  </T>
                )}
                <Row>
                  {next.map((question) => (
                    <Chip key={question} label={question} onPress={() => ask(question)} />
                  ))}
                </Row>
              </View>
            )}
            {!answer && answers.map((one) => <AnswerCard key={one.id} answer={one} />)}
          </>
        )}
      </DoubleTapGuard>
    </>
  );
}
