// React Native has no types for this module.
declare module '@react-native/assets-registry/path-support' {
  import type {AssetData} from 'metro';
  export function getAndroidResourceFolderName(asset: AssetData, scale: number): string;
  export function getAndroidResourceIdentifier(asset: AssetData): string;
}
