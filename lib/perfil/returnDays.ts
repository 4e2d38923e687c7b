/** After how many days a client comes back, as it is typed. */
export interface ReturnForm {
  /** One of the usual numbers; null for the one in `otherDays`. */
  days: number | null;
  otherDays: string;
}

export const USUAL_DAYS = 30;

export const returnForm = (days: number, offered: number[]): ReturnForm =>
  offered.includes(days) ? { days, otherDays: '' } : { days: null, otherDays: String(days) };

export const readReturnDays = ({ days, otherDays }: ReturnForm): number =>
  days ?? Math.max(1, parseInt(otherDays, 10) || USUAL_DAYS);
