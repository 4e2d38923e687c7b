/*
 * Asks one question, marks the options after the first press and lets the person go on. The chosen
 * index is the only state: from it follow the marks, the tip and what onFinish is told. A wrong
 * answer does not hold anybody back, it is just reported as such.
 */
import { useState } from 'react';

import { Button, Card, Press, T } from '@/components/ui';
import type { Quiz } from '@/lib/escola/quizzes';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  quiz: Quiz;
  /** Whoever has answered once may go on without a new answer. */
  wasAnswered: boolean;
  finishLabel: string;
  /**
   * Told true for a right answer and false for a wrong one. Going on without a new choice, which
   * wasAnswered allows, also reports true.
   */
  onFinish: (passed: boolean) => void;
};

/** The question at the end of a lesson. */
export function LessonQuiz({ quiz, wasAnswered, finishLabel, onFinish }: Props) {
  const { sp } = useTheme();
  // Null until a press. After that every option gets a result and is thereby disabled, so the
  // choice cannot be changed while the question stays mounted.
  const [chosen, choose] = useState<number | null>(null);
  const isRight = chosen === quiz.answer;
  return (
    <>
      <Card style={{ gap: sp(10) }}>
        <T size={18} weight="800">
          {quiz.q}
        </T>
        {quiz.options.map((option, place) => (
          <Option
            key={option}
            text={option}
            result={chosen === null ? null : resultOf(place, chosen, quiz.answer)}
            onPress={() => choose(place)}
          />
        ))}
        {chosen !== null && (
          <T size={15} accessibilityLiveRegion="polite">
            {`${isRight ? 'Isso mesmo.' : 'Quase.'} ${quiz.tip}`}
          </T>
        )}
      </Card>
      {(chosen !== null || wasAnswered) && (
        <Button
          variant="success"
          label={finishLabel}
          onPress={() => onFinish(chosen === null || isRight)}
          style={{ marginBottom: sp(14) }}
        />
      )}
    </>
  );
}

type Result = 'right' | 'wrong' | 'other';

function resultOf(place: number, chosen: number, answer: number): Result {
  // The answer is tested first, so it is marked even when another option was pressed. With answer
  // 2 and chosen 0, place 2 is 'right', 0 is 'wrong' and 1 is 'other'; with chosen 2, none is
  // 'wrong'.
  if (place === answer) return 'right';
  return place === chosen ? 'wrong' : 'other';
}

/**
 * Added to the option's label, so that a screen reader says what the colours show.
 */
const SAID: Record<Result, string> = { right: ', resposta certa', wrong: ', sua resposta', other: '' };

type OptionProps = {
  text: string;
  /** Null until an option is chosen. */ result: Result | null;
  onPress: () => void;
};

function Option({ text, result, onPress }: OptionProps) {
  const { c, sp } = useTheme();
  // Stays null for 'other' and before a choice, which gives the neutral border and surface. The
  // background appends 22 as an alpha pair, about 13 percent, so these theme colours must be
  // six-digit hex.
  const tint = result === 'right' ? c.green : result === 'wrong' ? c.danger : null;
  return (
    <Press
      label={text + (result ? SAID[result] : '')}
      disabled={result !== null}
      onPress={onPress}
      style={{
        minHeight: 48,
        justifyContent: 'center',
        paddingHorizontal: sp(14),
        paddingVertical: sp(10),
        borderRadius: 12,
        borderWidth: 1.5,
        borderColor: tint ?? c.border,
        backgroundColor: tint ? `${tint}22` : c.surface,
      }}
    >
      <T size={16} weight={tint ? '700' : '500'}>
        {text}
      </T>
    </Press>
  );
}
