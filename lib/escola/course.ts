import { LESSONS, type Lesson } from './lessons';
import { QUIZZES, type Quiz } from './quizzes';
import { levelOf, type Level, type LearningProgress } from './records';

/** How far somebody is in the course. */
export interface CourseState {
  finished: number;
  /** Questions whose last answer was right. */
  right: number;
  level: Level;
}

export function courseState({ done, quizzes }: LearningProgress): CourseState {
  const finished = LESSONS.filter(({ id }) => done[id]).length;
  const right = QUIZZES.filter(({ lesson }) => quizzes[lesson]?.ok).length;
  return { finished, right, level: levelOf(finished) };
}

export function lessonStatus({ done, quizzes }: LearningProgress, id: string): string {
  if (!done[id]) return '1 min + quiz';
  const answered = quizzes[id];
  if (!answered) return 'Concluída · 1 min';
  return answered.ok ? 'Concluída · quiz certo' : 'Concluída · quiz para revisar';
}

/** One lesson with its question and the lesson after it; null without such a lesson. */
export interface LessonStep {
  lesson: Lesson;
  quiz?: Quiz;
  next?: Lesson;
}

export function lessonStep(id: string): LessonStep | null {
  const place = LESSONS.findIndex((lesson) => lesson.id === id);
  const lesson = LESSONS[place];
  return lesson
    ? { lesson, quiz: QUIZZES.find((quiz) => quiz.lesson === id), next: LESSONS[place + 1] }
    : null;
}
