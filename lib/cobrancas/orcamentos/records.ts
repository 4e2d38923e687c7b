import type { Stamped } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';

export type QuoteItem = {
  desc: string;
  /** Whole, at least 1. */
  qty: number;
  /** Of one, in reais. */
  price: number;
};

/** A priced list that a client accepts or refuses by a link. */
export interface Quote extends Stamped {
  /** The secret part of the link: another client gets another one. */
  token: string;
  /** Null for somebody who is no client yet. */
  clientId: string | null;
  /** As they were when it was saved. */
  clientName: string | null;
  clientPhone: string | null;
  title: string | null;
  items: QuoteItem[];
  /** In reais, like the total, which is what the client agrees to. */
  discount: number;
  total: number;
  /** The last day on which it can be accepted. */
  validUntil: Day | null;
  notes: string | null;
  status: QuoteStatus;
  /** The answer, which the backend writes: when it came, from whom, and what they added. */
  respondedAt: string | null;
  responseName: string | null;
  responseMessage: string | null;
  /** The visit that came of it. */
  appointmentId: string | null;
}

export type QuoteStatus = 'rascunho' | 'enviado' | 'aceito' | 'recusado';
