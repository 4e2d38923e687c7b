import type { AssistantIntent } from '../records';

/** What can be asked about the business, its agenda, clients and shop. */
export const BUSINESS: AssistantIntent[] = [];
