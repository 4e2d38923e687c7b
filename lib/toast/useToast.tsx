import { createContext, useContext } from 'react';

export type ToastOptions = {
  /** Takes back what the message tells; the toast then has the button "Desfazer". */
  undo?: () => void | Promise<void>;
  /** A button of its own, in place of "Desfazer". */
  action?: {
    label: string;
    onPress: () => void | Promise<void>;
    /** It leads to no other screen or app. */
    stays?: boolean;
  };
  /** The id of the record that it tells of. What follows from a change keeps the "Desfazer" of that change. */
  about?: string;
  /** Says what else a change has done, beside the change's own message and its button. */
  joins?: boolean;
  /** It stays while a sheet is open that comes after it, and is there once that has closed. */
  outlasts?: boolean;
  tone?: 'info' | 'success';
};

export type Toasts = {
  /** Shows a short message near the bottom of the screen, in place of the one before. */
  show: (message: string, options?: ToastOptions) => void;
};

export const ToastContext = createContext<Toasts>({ show: () => {} });

export function useToast(): Toasts {
  return useContext(ToastContext);
}
