// Writes what each kind of record holds, as its type says, so that a backup can be checked; `--check` only compares.
import { readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { isDeepStrictEqual } from 'node:util';

import { format, resolveConfig } from 'prettier';
import ts from 'typescript';

import { root } from './setup.mjs';

const file = path.join(root, 'lib/data/backup/recordShapes.json');
const { config } = ts.readConfigFile(path.join(root, 'tsconfig.json'), ts.sys.readFile);
const { options, fileNames } = ts.parseJsonConfigFileContent(config, ts.sys, root);
const program = ts.createProgram(
  fileNames.filter((name) => /\/lib\/.*\/(rows|parts|backupFile)\.ts$/.test(name)),
  { ...options, types: [] },
);
const checker = program.getTypeChecker();

const shapes = {};
for (const source of program.getSourceFiles()) if (!source.isDeclarationFile) visit(source);
const sorted = Object.fromEntries(Object.entries(shapes).sort(([a], [b]) => (a < b ? -1 : 1)));
const text = await format(JSON.stringify(sorted).replace('{', '{\n'), {
  ...(await resolveConfig(file)),
  parser: 'json',
});
if (!process.argv.includes('--check')) await writeFile(file, text);
// The order of some fields is the compiler's, and changes with whatever it reads first.
else if (!isDeepStrictEqual(JSON.parse(text), JSON.parse(await readFile(file, 'utf8').catch(() => '{}')))) {
  console.error(
    'lib/data/backup/recordShapes.json is older than the records; scripts/recordShapes.mjs writes it anew.',
  );
  process.exit(1);
}

/** Looks for `kindOf<Trip>()({ key: 'trips', … })`, and for what a backup has beside such lists. */
function visit(node) {
  if (ts.isCallExpression(node) && node.expression.expression?.getText() === 'kindOf') {
    const given = Object.fromEntries(
      node.arguments[0].properties.map((one) => [one.name?.getText(), one.initializer]),
    );
    const shape = shapeOf(checker.getTypeFromTypeNode(node.expression.typeArguments[0]));
    const usual = given.defaults ? checker.getTypeAtLocation(given.defaults).getProperties() : [];
    for (const { name } of usual)
      if (name in shape) [shape[`${name}?`], shape[name]] = [shape[name], undefined];
    shapes[given.key.text] = [shape];
  }
  if (ts.isInterfaceDeclaration(node) && node.name.text === 'KeptApart')
    Object.assign(shapes, shapeOf(checker.getTypeAtLocation(node)));
  ts.forEachChild(node, visit);
}

/**
 * "text", "number" or "boolean"; [shape] for a list; the fields of an object, with "?" where one may be missing, or "*" for
 * all of them. Null for anything.
 */
function shapeOf(given, within = []) {
  const type = checker.getNonNullableType(given);
  if (within.includes(type)) return null;
  const inner = (part) => shapeOf(part, [...within, type]);
  const parts = type.isUnion() ? type.types : [type];
  const are = (flag) => parts.every(({ flags }) => flags & flag);
  if (are(ts.TypeFlags.StringLike)) return 'text';
  if (are(ts.TypeFlags.NumberLike)) return 'number';
  if (are(ts.TypeFlags.BooleanLike)) return 'boolean';
  if (!are(ts.TypeFlags.Object | ts.TypeFlags.Intersection)) return null;
  const isList = (part) => checker.isArrayType(part) || checker.isTupleType(part);
  if (parts.every(isList)) return [inner(checker.getIndexTypeOfType(type, ts.IndexKind.Number))];
  if (parts.some(isList)) return null;
  const all = checker.getIndexTypeOfType(type, ts.IndexKind.String);
  if (all) return { '*': inner(all) };
  // Of several forms, what all of them say of a field.
  const names = new Set(parts.flatMap((part) => part.getProperties().map(({ name }) => name)));
  const fields = [...names].map((name) => {
    const found = parts.flatMap((part) => part.getProperty(name) ?? []);
    const types = found.map((field) => checker.getTypeOfSymbol(field));
    const said = new Set(types.map((one) => JSON.stringify(inner(one))));
    const isAlways =
      found.length === parts.length && types.every((one) => checker.getNonNullableType(one) === one);
    // Who restores a record gives it its times.
    const mark = isAlways && !/^(id|createdAt|updatedAt)$/.test(name) ? '' : '?';
    return [name + mark, said.size === 1 ? JSON.parse([...said][0]) : null];
  });
  return Object.fromEntries(fields.filter(([, shape]) => shape !== null));
}
