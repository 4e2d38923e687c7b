/** On the phone there is one app, and the data is its own. */
export type DataOwnership = 'mine' | 'elsewhere';

export const claimData = async (): Promise<DataOwnership> => 'mine';
export const takeOverData = async (): Promise<void> => undefined;
export const onDataTaken =
  (_listener: () => Promise<void>): (() => void) =>
  () =>
    undefined;
