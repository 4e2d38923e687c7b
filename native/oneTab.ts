/** On the phone there is one app, and the data is its own. */
export type DataOwnership = 'mine' | 'elsewhere';

export const claimData = async (_takeOver: boolean): Promise<DataOwnership> => 'mine';
export const onDataTaken = (_letGo: () => Promise<void>): void => undefined;
export const isUnsavedElsewhere = async (): Promise<boolean> => false;
