import type { Day } from '@/lib/format/dates';
import type { ProfessionKind } from '@/lib/perfil/professions';

/** What posts are written from. */
export interface MarketingContext {
  kind: ProfessionKind;
  today: Day;
  /** Of the business; may be empty. */
  name: string;
  /** Where clients book; empty while nobody can. */
  link?: string;
  /** The first service. */
  main?: string;
  /** Free times to offer now. */
  freeSlots?: number;
  /** Clients with a birthday in the next days. */
  birthdays?: number;
  /** Clients who have stopped coming. */
  missing?: number;
  topProduct?: string | null;
  city?: string;
  rating?: { avg: number; count: number };
}

export type PostFormat = 'Post' | 'Story' | 'Reels' | 'Status do WhatsApp';

/** A post, ready to publish. */
export interface MarketingIdea {
  id: string;
  title: string;
  /** Why it is worth posting. */
  why: string;
  format: PostFormat;
  caption: string;
  /** With their "#". */
  hashtags: string[];
}

/** The post of one day. */
export interface MarketingDay {
  date: Day;
  /** "Segunda" */
  weekday: string;
  theme: string;
  /** The name of a day that is celebrated. */
  special?: string;
  idea: MarketingIdea;
}
