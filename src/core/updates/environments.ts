import { Platform } from 'react-native';
import { buildSettings } from '~/core/config';

interface Environment {
  label: string;
  ios?: string;
  android?: string;
}

const readEnvironments = (): Record<string, Environment> => {
  try {
    return JSON.parse(buildSettings().deploymentKeys || '{}');
  } catch (error) {
    console.warn('The keys of the update service can not be read', error);
    return {};
  }
};

const environments: Record<string, Environment> = { dev: { label: 'Development' }, ...readEnvironments() };

/** The developers' environments, in the order of the build setting. */
export const defaultEnvOptions = Object.entries(environments).map(([_id, { label }]) => ({ _id, label }));

export const envOptionsTrad: Record<string, string | undefined> = Object.fromEntries(
  defaultEnvOptions.map(({ _id, label }) => [_id, label]),
);

/** The key of an environment's updates for this platform. */
export const getDeploymentKey = (environment: string) => {
  const platform = Platform.OS;
  return platform === 'ios' || platform === 'android' ? environments[environment]?.[platform] : undefined;
};
