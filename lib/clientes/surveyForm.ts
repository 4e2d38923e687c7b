import type { FormRead } from '@/lib/form/read';

export const LONGEST_QUESTION = 140;

/** The professional's own question on the rating page. */
export interface QuestionForm {
  question: string;
}

export const readQuestion = ({ question }: QuestionForm): FormRead<QuestionForm, string | null> => ({
  value: question.trim() || null,
});

/** Where clients rate the business on Google. */
export interface ReviewLinkForm {
  link: string;
}

export function readReviewLink({ link: typed }: ReviewLinkForm): FormRead<ReviewLinkForm, string | null> {
  const link = typed.trim();
  if (link && !/^https:\/\/\S+\.\S/.test(link)) {
    return { errors: { link: 'Cole o link completo, começando com https://' } };
  }
  return { value: link || null };
}
