/*
 * Leads through a lesson: its cards by place, then the quiz if there is one, then the saving of
 * the result and the way to the next lesson or back to the course. A single number, place, decides
 * what is on screen.
 */
import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';

import { Screen } from '@/components/ui';
import type { LessonStep } from '@/lib/escola/course';
import { lessonCards } from '@/lib/escola/lessonCards';
import { useProgress } from '@/lib/escola/useProgress';
import { useRates } from '@/lib/escola/useRates';
import { stopSpeak } from '@/native/speech';

import { ShortDisclaimer } from '../ShortDisclaimer';

import { LessonCard } from './LessonCard';
import { LessonQuiz } from './LessonQuiz';

type Props = LessonStep & {
  /** Whoever chose large letters has them in the next lesson, too. */
  startsLarge: boolean;
};

/** The cards of a lesson one by one, then its question. */
export function LessonPlayer({ lesson, quiz, next, startsLarge }: Props) {
  const { replace, dismissTo } = useRouter();
  const { progress, markDone, saveQuiz } = useProgress();
  const { rates } = useRates();
  const [place, setPlace] = useState(0);
  const [isLarge, setLarge] = useState(startsLarge);
  // The effect does nothing on mount; stopSpeak is its cleanup, so that a card being read aloud
  // falls silent when the player is left.
  useEffect(() => stopSpeak, []);

  const cards = lessonCards(lesson, rates);
  // Undefined once place has run past the cards. With 5 cards, places 0 to 4 are cards and 5 is
  // the quiz; the subtitle and both branches below go by this.
  const text = cards[place];
  const finishLabel = next ? 'Concluir e seguir' : 'Concluir';
  const finish = (passed: boolean) => {
    // With a quiz, saveQuiz alone records the outcome and markDone is not called; without one,
    // passed has no effect.
    if (quiz) saveQuiz(lesson.id, passed);
    else markDone(lesson.id);
    const letra = isLarge ? { letra: 'maior' } : {};
    // Replacing keeps finished lessons from piling up behind the back button. The letter size
    // travels along as a parameter.
    if (next) replace({ pathname: '/aprender/[licao]', params: { licao: next.id, ...letra } });
    else dismissTo('/aprender');
  };
  const goOn = () => {
    stopSpeak();
    // One step past the last card is allowed just when a quiz waits there; otherwise nothing would
    // be left to show.
    if (place < cards.length - 1 || quiz) setPlace(place + 1);
    else finish(true);
  };
  const onLabel = place < cards.length - 1 ? 'Próximo' : quiz ? 'Ir ao quiz' : finishLabel;

  return (
    <Screen
      title={lesson.title}
      subtitle={
        text === undefined ? 'Quiz rápido' : `Escola do Dinheiro · card ${place + 1} de ${cards.length}`
      }
      back
      bottomPad={24}
    >
      {text !== undefined && (
        <LessonCard
          text={text}
          place={place}
          count={cards.length}
          isLarge={isLarge}
          onLarge={setLarge}
          onLabel={onLabel}
          onBack={() => {
            stopSpeak();
            setPlace(place - 1);
          }}
          onNext={goOn}
        />
      )}
      {text === undefined && quiz && (
        <LessonQuiz
          quiz={quiz}
          wasAnswered={!!progress.quizzes[lesson.id]}
          finishLabel={finishLabel}
          onFinish={finish}
        />
      )}
      <ShortDisclaimer />
    </Screen>
  );
}
