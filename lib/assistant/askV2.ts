import type { AssistantAnswer, AssistantContext } from './records';

/** Answers a question, or reads what it asks to be written down, all on the device. Null when nothing fits. */
export const askV2 = (_question: string, _context: AssistantContext): AssistantAnswer | null => null;
