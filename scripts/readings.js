// Numbers and flags may come from a server as text: "0" is yes to a condition, and "2" is not 2. Types tell which values are meant,
// so this reads the pages as the type check sees them, their templates too, and names what takes one of them as it stands.
import { proxyCreateProgram } from '@volar/typescript'
import { createParsedCommandLine, createVueLanguagePlugin } from '@vue/language-core'
import path from 'node:path'
import ts from 'typescript'
import { root } from './install.js'

const config = path.join(root, 'tsconfig.json')
const { vueOptions } = createParsedCommandLine(ts, ts.sys, config)
/**
 * TypeScript lists only the extensions it knows, so without this entry `.vue` files would be
 * missing from `fileNames`.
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
/**
 * The wrapped `createProgram` runs the Vue plugin, which turns components and their templates into
 * TypeScript, so the checker has types for template expressions too.
 */
const createProgram = proxyCreateProgram(ts, ts.createProgram, () => [createVueLanguagePlugin(ts, options, vueOptions, id => id)])
const program = createProgram({
  rootNames: fileNames,
  options: { ...options, allowNonTsExtensions: true },
  host: ts.createCompilerHost(options)
})
const checker = program.getTypeChecker()
const source = path.join(root, 'src') + path.sep

/**
 * The lines carry no position, so the same text with the same advice in one file is printed once.
 */
const faults = new Set()
const report = (node, advice) => {
  const file = node.getSourceFile()
  // What the compiler of templates puts around a name.
  const text = node.getText(file).replace(/__VLS_ctx\.|__VLS_unwrap\((\w+),.*?\)\[0\]/g, '$1')
  faults.add(`${path.relative(root, file.fileName)}: ${text.replace(/\s+/g, ' ').slice(0, 120)} — ${advice}`)
}

const { StringLike, NumberLike, BooleanLike, Unknown } = ts.TypeFlags
/**
 * A type that isn't a union becomes a list of one, so callers need no separate case.
 */
const members = type => (type.isUnion() ? type.types : [type])
const has = (type, flag) => members(type).some(({ flags }) => flags & flag)
/** An empty text beside numbers is the page's own word for nothing. */
const isEither = type => has(type, NumberLike) && members(type).some(one => one.flags & StringLike && one.value !== '')

/** The fields of all records that the server answers. */
const fields = new Set()
const seen = new Set()
/**
 * Walks an answer's type down to its nested records. For `{ items: { paid: number }[] }` it adds
 * `items`, reaches the record through the array's number index, then adds and reports `paid`.
 * `seen` ends the walk on types that contain themselves.
 */
function collect(type) {
  if (seen.has(type)) return
  seen.add(type)
  for (const member of members(type)) {
    const items = [ts.IndexKind.Number, ts.IndexKind.String].map(kind => checker.getIndexTypeOfType(member, kind))
    for (const item of items) if (item) collect(item)
    for (const field of member.flags & (ts.TypeFlags.Object | ts.TypeFlags.Intersection) ? member.getProperties() : []) {
      const declared = field.declarations?.[0]
      // Skips what TypeScript's own libraries declare, such as the `length` of an array, and
      // fields that another action has already brought in.
      if (!declared?.getSourceFile().fileName.startsWith(source) || fields.has(declared)) continue
      fields.add(declared)
      const sent = checker.getTypeOfSymbol(field)
      // `number | undefined` is reported, but `number | string` passes, because it already admits
      // text.
      if (has(sent, NumberLike | BooleanLike | Unknown) && !has(sent, StringLike))
        report(declared, 'it may come as text: type it as Flag, Id or Amount')
      collect(sent)
    }
  }
}
const actions = program
  .getSourceFile(path.join(source, 'app/actions.ts'))
  .statements.find(one => ts.isInterfaceDeclaration(one) && one.name.text === 'ServerActions')
for (const action of checker.getTypeAtLocation(actions).getProperties()) {
  for (const signature of checker.getTypeOfSymbol(action).getCallSignatures()) collect(signature.getReturnType())
}

/** The field that an expression reads, also by way of a destructured name. */
function isSent(node) {
  // Parentheses and `!` don't change which field is read, so they are peeled off first.
  if (ts.isParenthesizedExpression(node) || ts.isNonNullExpression(node)) return isSent(node.expression)
  const symbol = checker.getSymbolAtLocation(ts.isPropertyAccessExpression(node) ? node.name : node)
  const declared = symbol?.declarations?.[0]
  // In `const { paid: isPaid } = order`, `isPaid` is declared by the binding, not by the record.
  // So `paid` is looked up in the type being destructured, and that declaration is compared with
  // `fields`.
  if (!declared || !ts.isBindingElement(declared)) return fields.has(declared)
  const name = (declared.propertyName ?? declared.name).getText()
  return fields.has(checker.getPropertyOfType(checker.getTypeAtLocation(declared.parent), name)?.declarations?.[0])
}

/** What stands in for "0" as well as for nothing. */
const isZero = node => /^'?[0.]*'?$/.test(node.getText())
const isFigure = node => ts.isNumericLiteral(node) || (ts.isStringLiteral(node) && /^[\d.]+$/.test(node.text))
const { EqualsEqualsEqualsToken, ExclamationEqualsEqualsToken, AmpersandAmpersandToken, BarBarToken, ExclamationToken } = ts.SyntaxKind

/**
 * Either reason is enough here: a type that mixes numbers and text, or a field from the server.
 * The caller tries both orders, so `2 === order.state` is found like `order.state === 2`.
 */
function compare(value, figure) {
  if (isFigure(figure) && (isEither(checker.getTypeAtLocation(value)) || isSent(value))) {
    report(value.parent, 'read it with isOn, isSame or Number')
  }
}
/**
 * Splits a condition into the values it tests: `a && (b || c)` leads to `a`, `b` and `c` in turn.
 */
function decide(condition) {
  if (ts.isParenthesizedExpression(condition)) return decide(condition.expression)
  if (ts.isBinaryExpression(condition) && [AmpersandAmpersandToken, BarBarToken].includes(condition.operatorToken.kind)) {
    decide(condition.left)
    return decide(condition.right)
  }
  // Unlike in `compare`, both must hold, so a field typed as plain text may be tested for being
  // empty.
  if (isEither(checker.getTypeAtLocation(condition)) && isSent(condition)) report(condition, 'read it with isOn or isGiven')
}
/**
 * Looks at the places where a value is taken as true or false, or compared. `if (a && b)` is met
 * twice, as a statement and as `&&`, and the set drops the repeated lines.
 */
function check(node) {
  if (ts.isBinaryExpression(node)) {
    const { left, right } = node
    if ([EqualsEqualsEqualsToken, ExclamationEqualsEqualsToken].includes(node.operatorToken.kind)) {
      compare(left, right)
      compare(right, left)
    } else if (node.operatorToken.kind === AmpersandAmpersandToken) decide(left)
    else if (node.operatorToken.kind === BarBarToken && !isZero(right)) decide(left)
  } else if (ts.isPrefixUnaryExpression(node) && node.operator === ExclamationToken) decide(node.operand)
  else if (ts.isConditionalExpression(node)) decide(node.condition)
  else if (ts.isIfStatement(node)) decide(node.expression)
  ts.forEachChild(node, check)
}
for (const file of program.getSourceFiles()) {
  if (file.fileName.startsWith(source) && !/\.(test|d)\.ts$/.test(file.fileName)) check(file)
}

console.log([...faults].join('\n'))
// The exit code is what tells a calling script that something was found.
process.exit(faults.size ? 1 : 0)
