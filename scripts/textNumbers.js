// The server sends numbers as text: "0" is truthy, "2" + 1 is "21", and "10" is less than "9". The compiler accepts all of these.
// This check gives `Flag`, `Id` and `Amount` from `src/app/wire.ts` a type of their own. Then it reports all code, also in templates,
// that uses such a value like a number or boolean.
import { proxyCreateProgram } from '@volar/typescript'
import { createParsedCommandLine, createVueLanguagePlugin } from '@vue/language-core'
import path from 'node:path'
import ts from 'typescript'
import { root } from './install.js'

const config = path.join(root, 'tsconfig.json')
const { vueOptions } = createParsedCommandLine(ts, ts.sys, config)
/**
 * Adds `.vue` files to the file list, which TypeScript otherwise limits to the extensions it
 * knows.
 */
const vue = { extension: 'vue', isMixedContent: true, scriptKind: ts.ScriptKind.Deferred }
const { fileNames, options } = ts.parseJsonConfigFileContent(
  ts.readConfigFile(config, ts.sys.readFile).config,
  ts.sys,
  root,
  {},
  undefined,
  undefined,
  [vue]
)

const host = ts.createCompilerHost(options)
/**
 * Kept before the next statement replaces it, or the new function would call itself without end.
 */
const { readFile } = host
// Changes the types only in memory: `export type Id = string` reaches the compiler as `string & {
// figure: '' }`. The mark exists for `isTextNumber` to find, and no value has it at run time. The
// pattern needs each alias to begin its line in exactly this form.
host.readFile = name =>
  name.endsWith('/src/app/wire.ts')
    ? readFile(name).replace(/(?<=^export type (Flag|Id|Amount) = )string/gm, "(string & { figure: '' })")
    : readFile(name)

const createProgram = proxyCreateProgram(ts, ts.createProgram, () => [createVueLanguagePlugin(ts, options, vueOptions, id => id)])
/**
 * The script never asks for the program's diagnostics, so type errors that the marked types cause
 * are not printed here.
 */
const program = createProgram({ rootNames: fileNames, options: { ...options, allowNonTsExtensions: true }, host })
const checker = program.getTypeChecker()
// The compiler writes paths with "/" on Windows too.
const source = path.join(root, 'src/').replaceAll('\\', '/')

/**
 * Problems are kept as text without a position, so a repeated expression in one file gives one
 * line.
 */
const problems = new Set()
const report = (node, advice) => {
  const file = node.getSourceFile()
  // Removes the code that the template compiler adds around names.
  const text = node.getText(file).replace(/__VLS_ctx\.|__VLS_unwrap\((\w+),.*?\)\[0\]/g, '$1')
  problems.add(`${path.relative(root, file.fileName)}: ${text.replace(/\s+/g, ' ').slice(0, 120)} — ${advice}`)
}

const members = type => (type.isUnion() ? type.types : [type])
/**
 * One marked member is enough, so `Id | undefined` counts as a text number, while a plain `string`
 * doesn't.
 */
const isTextNumber = node => members(checker.getTypeAtLocation(node)).some(type => type.isIntersection() && type.getProperty('figure'))
const { BooleanLike, Null, NumberLike, Undefined } = ts.TypeFlags
const isNumber = node => members(checker.getTypeAtLocation(node)).some(({ flags }) => flags & NumberLike)

/** The fields of all records in server responses. */
const fields = new Set()
const seen = new Set()
/**
 * Gathers the fields of a response and of the records inside it. Arrays and dictionaries are
 * entered through their index types, and `seen` stops at types that refer to themselves.
 */
function collect(type) {
  if (seen.has(type)) return
  seen.add(type)
  for (const member of members(type)) {
    const items = [ts.IndexKind.Number, ts.IndexKind.String].map(kind => checker.getIndexTypeOfType(member, kind))
    for (const item of items) if (item) collect(item)
    for (const field of member.flags & (ts.TypeFlags.Object | ts.TypeFlags.Intersection) ? member.getProperties() : []) {
      const declared = field.declarations?.[0]
      // Only declarations under `src` count, which leaves out the methods of arrays and other
      // library types.
      if (!declared?.getSourceFile().fileName.startsWith(source) || fields.has(declared)) continue
      fields.add(declared)
      const sent = checker.getTypeOfSymbol(field)
      // All members must be numbers, booleans or nothing: `number | null` is reported, `number |
      // string` is not.
      if (members(sent).every(({ flags }) => flags & (NumberLike | BooleanLike | Undefined | Null)))
        report(declared, 'the server sends text: type it as Flag, Id or Amount')
      collect(sent)
    }
  }
}
/**
 * `path.join` writes backslashes on Windows, but the program knows its files by "/", so the path
 * is converted before the lookup.
 */
const actions = program
  .getSourceFile(path.join(source, 'app/actions.ts').replaceAll('\\', '/'))
  .statements.find(one => ts.isInterfaceDeclaration(one) && one.name.text === 'ServerActions')
for (const action of checker.getTypeAtLocation(actions).getProperties()) {
  for (const signature of checker.getTypeOfSymbol(action).getCallSignatures()) collect(signature.getReturnType())
}

/** Whether an expression reads a field of a response, directly or through a destructured name. */
function isField(node) {
  const symbol = checker.getSymbolAtLocation(ts.isPropertyAccessExpression(node) ? node.name : node)
  const declared = symbol?.declarations?.[0]
  // A destructured name is declared by its binding. For `const { paid: isPaid } = order`, the
  // field `paid` is therefore looked up in the type of the pattern.
  if (!declared || !ts.isBindingElement(declared)) return fields.has(declared)
  const name = (declared.propertyName ?? declared.name).getText()
  return fields.has(checker.getPropertyOfType(checker.getTypeAtLocation(declared.parent), name)?.declarations?.[0])
}

/** Whether an expression is a zero or empty text. `value || 0` treats "0" and missing values alike. */
const isZero = node => /^'?[0.]*'?$/.test(node.getText())
const {
  AmpersandAmpersandToken,
  BarBarToken,
  ExclamationToken,
  GreaterThanEqualsToken,
  GreaterThanToken,
  LessThanEqualsToken,
  LessThanToken,
  PlusToken
} = ts.SyntaxKind
/**
 * Reported only when both sides are text numbers: "10" < "9" is true, because "1" sorts before
 * "9". With a number on one side, JavaScript converts the other.
 */
const comparisons = [GreaterThanEqualsToken, GreaterThanToken, LessThanEqualsToken, LessThanToken]

/**
 * Follows `&&`, `||` and parentheses down to the single values that decide the condition.
 */
function checkCondition(condition) {
  if (ts.isParenthesizedExpression(condition)) return checkCondition(condition.expression)
  if (ts.isBinaryExpression(condition) && [AmpersandAmpersandToken, BarBarToken].includes(condition.operatorToken.kind)) {
    checkCondition(condition.left)
    return checkCondition(condition.right)
  }
  // Needs the marked type and a response field, so a parameter typed as `Id` may be tested for
  // being there.
  if (isTextNumber(condition) && isField(condition)) report(condition, 'read it with isOn or isGiven')
}
/**
 * For `+`, each side must be a number or a text number, and at least one must be text: `"2" + 1`
 * is reported, but joining a price to a label is not. Of `&&` and `||`, only the left side is a
 * condition, since the right side is a result.
 */
function check(node) {
  if (ts.isBinaryExpression(node)) {
    const { left, right, operatorToken } = node
    if (operatorToken.kind === AmpersandAmpersandToken) checkCondition(left)
    else if (operatorToken.kind === BarBarToken && !isZero(right)) checkCondition(left)
    else if (comparisons.includes(operatorToken.kind) && isTextNumber(left) && isTextNumber(right)) report(node, 'compare them as Number')
    else if (
      operatorToken.kind === PlusToken &&
      [left, right].some(isTextNumber) &&
      [left, right].every(one => isTextNumber(one) || isNumber(one))
    )
      report(node, 'add them as Number')
  } else if (ts.isPrefixUnaryExpression(node) && node.operator === ExclamationToken) checkCondition(node.operand)
  else if (ts.isConditionalExpression(node)) checkCondition(node.condition)
  else if (ts.isIfStatement(node)) checkCondition(node.expression)
  // Goes on below reported nodes too, because conditions can be nested in one another.
  ts.forEachChild(node, check)
}
for (const file of program.getSourceFiles()) {
  if (file.fileName.startsWith(source) && !/\.(test|d)\.ts$/.test(file.fileName)) check(file)
}

// Without fields, `checkCondition` could report nothing and the check would seem to pass. This
// happens, for example, when `ServerActions` gets another name.
if (!fields.size) problems.add('No response fields were found, so this check is broken.')
console.log([...problems].join('\n'))
process.exit(problems.size ? 1 : 0)
