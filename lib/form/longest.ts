/** The most letters that a field of one line takes. The backend refuses longer ones where others read them. */
export const LONGEST_LINE = 200;
