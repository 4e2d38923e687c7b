import type { AssistantIntent } from '../records';

/** What can be asked about the household's money. */
export const HOUSEHOLD: AssistantIntent[] = [];
