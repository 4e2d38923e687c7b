let forms = 0;

/** Says that something typed into a form is not saved; gives the function that ends it. */
export function holdUnsaved(): () => void {
  forms += 1;
  return () => void (forms -= 1);
}

export const isUnsaved = (): boolean => forms > 0;
