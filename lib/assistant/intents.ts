import { HOUSEHOLD } from './casa/intents';
import { BUSINESS } from './negocio/intents';
import type { AssistantIntent } from './records';

/** All that can be asked. Of two that fit a question equally well, the first answers. */
export const INTENTS: AssistantIntent[] = [...HOUSEHOLD, ...BUSINESS];

export const INTENT_IDS: string[] = INTENTS.map(({ id }) => id);
