declare module 'react-native-web/dist/modules/AssetRegistry' {
  export function getAssetByID(id: number): { httpServerLocation: string; name: string; type: string };
}

declare module '*.png' {
  const picture: number;
  export default picture;
}
