// Runs when the native projects are written, never in the application.
import { type ConfigPlugin, withAndroidManifest, withInfoPlist } from 'expo/config-plugins';

interface OtherApplications {
  /** Addresses that they open, or only the schemes of these; those of the web need no declaration. */
  addresses: string[];
  /** Their ids on Android. */
  packages: string[];
}

/** Tells the phones beforehand which other applications this one will ask about: of others they say that they aren't there. */
export const withOtherApplications: ConfigPlugin<OtherApplications> = (config, { addresses, packages }) => {
  const schemes = [...new Set(addresses.map((address) => address.replace(/:.*/, '')))].filter(
    (scheme) => scheme && !/^https?$/i.test(scheme),
  );
  const withIos = withInfoPlist(config, (plist) => {
    plist.modResults.LSApplicationQueriesSchemes = [
      ...new Set([...(plist.modResults.LSApplicationQueriesSchemes ?? []), ...schemes]),
    ];
    return plist;
  });
  return withAndroidManifest(withIos, (project) => {
    const { manifest } = project.modResults;
    manifest.queries = [
      ...(manifest.queries ?? []),
      {
        package: [...new Set(packages.filter(Boolean))].map((name) => ({ $: { 'android:name': name } })),
        intent: schemes.map((scheme) => ({
          action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
          data: [{ $: { 'android:scheme': scheme } }],
        })),
      },
    ];
    return project;
  });
};
