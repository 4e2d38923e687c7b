/** Keeping a page of a browser among the phone's apps. Here the app itself is one. */
export interface PageApp {
  name: string;
  /** Address of its picture. */
  icon: string | null;
  manifest: string;
}

export const isIphone: boolean = false;
export const isInstalled: boolean = false;

/** Says in the page what it is as an app; returns a function that takes it back. */
export const describeApp =
  (_app: PageApp): (() => void) =>
  () =>
    undefined;

/** Whether the browser would install the page now. */
export const canInstall = (): boolean => false;

/** Tells when that changes; returns a function that stops listening. */
export const onInstallable =
  (_listener: () => void): (() => void) =>
  () =>
    undefined;

/** Lets the browser ask the person. True when they want it. */
export const install = (): Promise<boolean> => Promise.resolve(false);
