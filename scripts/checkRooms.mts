// Checks who may know whom: a room of src knows the rooms that stand before it, and a feature only the doors of others.
// Of components and screens, only services call the servers, beside the generated hooks.
import { globSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';

const root = join(import.meta.dirname, '..');

/** The rooms in their order; rooms of the same step may know each other. */
const steps = [
  ['platform'],
  ['translations'],
  ['theme'],
  ['graphql'],
  ['core', 'server'],
  ['navigation'],
  ['components'],
  ['shell'],
  ['screens'],
];
/** What every room may call; these files themselves know nothing but the platform. */
const callableByAll = ['navigation/operations', 'components/alerts'];
const moduleTable = 'screens/modules';

const step = (room: string) => steps.findIndex((rooms) => rooms.includes(room));
const faults: string[] = [];

const check = (file: string, target: string) => {
  const [room = '', feature] = file.split('/');
  const [targetRoom = '', targetFeature, ...inner] = target.split('/');
  const fault = (reason: string) => faults.push(`src/${file} imports ${target}: ${reason}`);
  if (targetRoom === 'assets') return;
  const isCallable = callableByAll.includes(target);
  if (callableByAll.some((callable) => file.startsWith(`${callable}.`)) && targetRoom !== 'platform') {
    fault('every room may call this file, so it knows nothing but the platform');
  } else if (step(targetRoom) > step(room) && !isCallable) {
    fault(`${room} stands before ${targetRoom}`);
  } else if (targetRoom === 'screens' && !file.startsWith(`${moduleTable}.`)) {
    if (target === moduleTable) fault('only the entry imports the table of modules');
    else if (inner[0] === 'module') fault('only the table imports a descriptor');
    else if (targetFeature !== feature && inner.length > 0) fault(`reach ${targetFeature} through its index`);
  }
};

const isDrawn = (file: string) => /^(components|screens)\//.test(file) && !/Service\.tsx?$/.test(file);

const source = join(root, 'src');
for (const file of globSync('**/*.{ts,tsx}', { cwd: source, exclude: ['**/*.test.*', 'testing/**'] })) {
  const text = readFileSync(join(source, file), 'utf8');
  if (isDrawn(file) && /\bMeteor\s*\.call\b|ApolloClient\b/.test(text)) {
    faults.push(`src/${file} calls a server: that belongs into a service, a file named ...Service.ts`);
  }
  for (const [, name = ''] of text.matchAll(/(?:\bfrom|\bimport|\bimport\(|\brequire\()\s*'([^']+)'/g)) {
    const target = name.startsWith('~/')
      ? name.slice(2)
      : name.startsWith('.')
        ? relative(source, join(source, dirname(file), name))
        : undefined;
    if (target === undefined) continue;
    if (target.startsWith('..')) faults.push(`src/${file} imports ${name}: src knows nothing outside itself`);
    else check(file, target.replace(/\/index$/, ''));
  }
}
for (const fault of faults) console.error(fault);
if (faults.length > 0) process.exit(1);
