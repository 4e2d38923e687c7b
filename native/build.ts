import Constants from 'expo-constants';
import { Platform } from 'react-native';

const { expoConfig } = Constants;

/** This build of the app; null where its configuration does not tell. */
export const build = {
  version: expoConfig?.version ?? null,
  platform: Platform.OS,
};

/** Grows with each build for the phone. */
export const buildCode = Number(expoConfig?.android?.versionCode) || null;
