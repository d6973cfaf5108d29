// Tells how many of the registered screens are built. Descriptors are read when the application starts, so this also
// fails when one of them imports more than texts.
import { registerHooks } from 'node:module';
import type { ModuleDescriptor } from '../src/navigation/types.ts';

const texts = 'data:text/javascript,export const t = (key) => key;';

registerHooks({
  resolve(specifier, context, next) {
    if (specifier === '~/translations') return next(texts, context);
    if (!specifier.startsWith('.')) return next(specifier, context);
    const file = specifier.endsWith('.ts') ? specifier : `${specifier}.ts`;
    return { ...next(file, context), format: 'module-typescript' };
  },
});

const { modules }: { modules: Record<string, ModuleDescriptor> } = await import('../src/screens/modules.ts');
const screens = Object.values(modules).flatMap((descriptor) => Object.values(descriptor.screens));
console.log(`${screens.filter((screen) => screen.load).length} of ${screens.length} screens are built`);
