// The descriptors of all feature modules are read when the application starts. This fails when one of them imports what
// only a phone or a browser can run: that belongs to its screens, which load when they open.
import { existsSync } from 'node:fs';
import { registerHooks } from 'node:module';
import { fileURLToPath } from 'node:url';

const texts = 'data:text/javascript,export const t = (key) => key;';

const source = new URL('../src/', import.meta.url);

registerHooks({
  resolve(specifier, context, next) {
    if (specifier === '~/translations') return next(texts, context);
    const isOwn =
      specifier.startsWith('~/') || (specifier.startsWith('.') && context.parentURL?.startsWith(source.href));
    if (!isOwn || specifier.endsWith('.ts')) return next(specifier, context);
    const path = specifier.startsWith('~/')
      ? new URL(specifier.slice(2), source)
      : new URL(specifier, context.parentURL);
    const file = existsSync(fileURLToPath(`${path}.ts`)) ? `${path}.ts` : `${path}/index.ts`;
    return { ...next(file, context), format: 'module-typescript' };
  },
});

await import('../src/screens/modules.ts');
