import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { watch } from 'vue'
import { forgetDrafts } from '@/app/drafts'
import { refreshMember, refreshPlatform } from '@/app/settings'
import { dialogState } from '@/platform/dialogs'
import { backPage, getPages, pushPage } from '@/platform/pages'
import { setStored } from '@/platform/storage'
import { createServer } from '../server'
import { createCity } from '../server/data/city'
import { runApp } from './testApp'

/** A form that edits a stored record. */
export interface Editor {
  /** The link that opens the form with the record. */
  page: string
  /** The server's action that saves the form. */
  saves: string
  /** The id of the member who edits the record. By default, the demo user. */
  as?: string
  /** The store whose back office is open. */
  store?: string
  /** For pages with a list of records: the button that opens one of them, and the button that saves. */
  buttons?: [open: string, save: string]
  /** Labels of the fields that drafts don't keep. `true`: the form has no draft. */
  unkept?: string[] | true
  /** Changes that a field can't take, by label: `['emptied']`, or `true` for all. */
  bound?: Record<string, string[] | true>
}

interface Change {
  path: string
  from: string
  to: string
}
type Fields = Record<string, unknown>
const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null
/** Lists of texts and ids count as one value. */
const isValue = (value: unknown) => !isRecord(value) || (Array.isArray(value) && !value.some(isRecord))
/** Servers send missing values in several ways. */
const textOf = (value: unknown) => {
  const text = isRecord(value) ? JSON.stringify(value) : String(value ?? '')
  return ['[]', '{}', 'null'].includes(text) ? '' : text
}

/** Lists the values that differ between two states. They may contain circles and functions. A missing value is the same as an empty one. */
function compare(before: unknown, after: unknown, path = '', seen = new Set<unknown>()): Change[] {
  if ([before, after].some(value => typeof value === 'function')) return []
  if (isValue(before) && isValue(after)) {
    const [from, to] = [textOf(before), textOf(after)]
    return from === to ? [] : [{ path, from, to }]
  }
  if (seen.has(after)) return []
  if (isRecord(after)) seen.add(after)
  const [one, other] = [before, after].map(value => (isRecord(value) ? value : {})) as [Fields, Fields]
  return Object.keys({ ...one, ...other }).flatMap(key => compare(one[key], other[key], path ? `${path}.${key}` : key, seen))
}

interface Request {
  action: string
  /** The whole request. */
  text: string
  data: unknown
}

// Time stands still, so nobody else changes anything.
vi.setSystemTime(Math.floor(Date.now() / 60_000) * 60_000)
/** The city before any test. Ids that may change can be looked up here. */
export const city = createCity()
let world = city
let server: ReturnType<typeof createServer>
let requests: Request[] = []
let pending = 0

vi.stubGlobal('fetch', async (url: string, { method, body, headers }: RequestInit = {}) => {
  pending++
  try {
    const response = await server.request(url, { method, body, headers })
    const text = await response.text()
    const { data } = JSON.parse(text) as Request
    requests.push({ action: /do=(\w+)/.exec(url)?.[1] ?? '', text: `${url.split('&do=')[1]} ${body as string}`, data })
    return new Response(text, { status: response.status, headers: { 'content-type': 'application/json' } })
  } finally {
    pending--
  }
})

/** The machine may be busy. */
const limit = { timeout: 300_000 }

/**
 * Tests forms that edit a stored record, with the app's real pages and the local server:
 *   testEditors({ post: { page: 'pages/subPages/postRelease/postRelease?id=23', saves: 'release' } })
 * All text fields, switches and pictures are found on the page and changed one after another. Each time, the server must then hold this
 * change and nothing else. `newRecords` are forms for which texts are enough to add a record.
 */
export function testEditors(editors: Record<string, Editor>, newRecords: Record<string, Editor> = {}) {
  // jsdom has no layout, so it can't scroll.
  Element.prototype.scrollIntoView ??= () => {}
  runApp()
  beforeEach(() => {
    world = createCity()
    server = createServer({ world })
    faults = []
    while (dialogState.modals.length) dialogState.modals[0]!.answer(false)
  })
  test.for(Object.entries(editors))('%s: a change in the form changes only this on the server', limit, async ([, editor]) => {
    await changeEverything(editor)
    expect(faults).toEqual([])
  })
  test.for(Object.entries(newRecords))('a new %s is stored as corrected', limit, async ([, editor]) => {
    await addRecord(editor)
    expect(faults).toEqual([])
  })
}

/** Waits until the page has drawn the answers to all its requests. */
async function settle() {
  for (let quiet = 0; quiet < 3; quiet = pending ? 0 : quiet + 1) await flushPromises()
}

const onPage = (selector: string) => [...(document.querySelector('.page:not(.covered)')?.querySelectorAll<HTMLElement>(selector) ?? [])]
type TextField = HTMLInputElement | HTMLTextAreaElement
const textFields = () =>
  (onPage('input, textarea') as TextField[]).filter(
    ({ type, readOnly, disabled }) => !readOnly && !disabled && !['checkbox', 'radio', 'file'].includes(type)
  )
const switches = () => onPage('[role=switch]')
const rowOf = (field: Element) => field.closest('.van-field, .van-cell, [data-field]')
const labelOf = (field: Element) =>
  (field.ariaLabel || rowOf(field)?.querySelector('label')?.textContent || field.getAttribute('placeholder') || '').replace(/：$/, '')
const buttonNamed = (name: string) => onPage('button').find(button => (button.ariaLabel ?? button.textContent).trim().startsWith(name))
const saveButton = ({ buttons }: Editor) =>
  buttons ? buttonNamed(buttons[1]) : onPage('.van-button--primary').findLast(button => !button.closest('.van-popup'))

async function waitForButton(find: () => HTMLElement | undefined, name: string) {
  const look = async () => {
    await settle()
    if (!find()) throw new Error(`There is no button ${name}: ${onPage('main')[0]?.textContent.slice(0, 200)}`)
  }
  await vi.waitFor(look, { timeout: 100_000, interval: 5 })
  return find()!
}

async function logIn({ as = '1', store }: Editor) {
  setStored('norvak_user_token', `local-${as}`)
  setStored('checkStoreid', store)
  refreshMember()
  refreshPlatform()
  await settle()
}

/** Opens the form. Returns the answers from which it was filled. */
async function open(editor: Editor) {
  requests = []
  pushPage(editor.page)
  if (editor.buttons) (await waitForButton(() => buttonNamed(editor.buttons![0]), editor.buttons[0])).click()
  await waitForButton(() => saveButton(editor), 'to save')
  return Object.fromEntries(requests.map(({ text, data }) => [text.split('&wxapp_id')[0]!, data]))
}

async function leave() {
  while (getPages().length > 1) {
    backPage()
    await settle()
  }
}

/** Taps the button that saves. Returns the message if the form or the server refuses. */
async function save(editor: Editor): Promise<string | undefined> {
  const known = new Set(requests.map(({ text }) => text))
  for (const box of onPage('.agreement [role=checkbox][aria-checked=false]')) box.click()
  await settle()
  let message = 'nothing was sent'
  const stopListening = watch(dialogState.toast, toast => (message = toast?.text ?? message), { flush: 'sync' })
  saveButton(editor)!.click()
  await settle()
  stopListening()
  let refusal: string | undefined
  for (let modal = dialogState.modals[0]; modal; modal = dialogState.modals[0]) {
    if (!modal.showCancel) refusal ??= modal.content
    modal.answer(true)
    await settle()
  }
  // The same action may also load the record.
  const sent = requests.some(({ action, text }) => action === editor.saves && !known.has(text))
  return refusal ?? (sent ? undefined : message)
}

async function type(field: TextField, texts: string[]) {
  for (const text of texts) {
    field.value = text
    field.dispatchEvent(new Event('input'))
    await flushPromises()
  }
  field.dispatchEvent(new Event('blur'))
  await flushPromises()
}

const isForNumbers = ({ type, inputMode }: TextField) => type === 'tel' || ['decimal', 'numeric', 'tel'].includes(inputMode)

/** What people do to a text, each as the texts that follow from one another. */
function editsOf(field: TextField): Record<string, string[]> {
  const { value } = field
  const isNumber = value ? /^[\d\s.-]+$/.test(value) : isForNumbers(field)
  if (!value) return { 'a character added': [isNumber ? '1' : '好'], emptied: [''] }
  const start = value.slice(0, -1)
  const last = Number(value.at(-1))
  const middle = Math.floor(value.length / 2)
  const [before, after] = [value.slice(0, middle), value.slice(middle + 1)]
  return {
    ...(isNumber
      ? { 'the last digit replaced': [start, start + (last === 9 ? 8 : last + 1)] }
      : { 'a character deleted': [start], 'a character added': [value], 'the middle replaced': [before + after, `${before}好${after}`] }),
    emptied: [''],
    'filled again': [value]
  }
}

const show = (text: string) => JSON.stringify(text.length > 100 ? `${text.slice(0, 100)}…` : text)
const list = (changes: Change[]) => changes.map(({ path, from, to }) => `${path}: ${show(from)} → ${show(to)}`).join(', ')

/** Whether the server's value is the text on the page. An empty amount may be stored as 0. */
const isText = (stored: string, text: string) => stored === text || Number(stored) === Number(text)
/** Whether the server's value has changed like the text on the page. */
const follows = ({ from, to }: Change, before: string, after: string) =>
  (isText(from, before) && isText(to, after)) || (!!before && to === from.replaceAll(before, after))

/** Whether one entry is missing from a list of pictures, or the only picture. */
function isWithoutOne(from: string, to: string) {
  const [before, after] = [from, to].map(text => text.split(/[",[\]]+/).filter(Boolean)) as [string[], string[]]
  return before.length === after.length + 1 && after.every(picture => before.includes(picture))
}
/** Whether the value may be the state of a switch. */
const isFlag = (text: string) => /^(\d?|true|false)$/.test(text)
/** Forms put chosen ids in the order of their options. */
const isReordered = ({ from, to }: Change) => String(from.split(/\W+/).sort()) === String(to.split(/\W+/).sort())
/** The server has lost something. The first save may add what the server had assumed, such as the default of a switch. */
const isLoss = (change: Change) => !!change.from && !isReordered(change) && !/^clock|\.(played|papers\.state)$/.test(change.path)

/** What went wrong in the current test. */
let faults: string[] = []
const blame = (what: string, fault: string | false | undefined) => fault && faults.push(`${what}: ${fault}`)
/** The answers from which the form was last filled. */
let record: Record<string, unknown> = {}

/** Closes the form and opens it again. Returns what has changed on the server. */
async function reopen(editor: Editor) {
  await leave()
  const before = record
  record = await open(editor)
  const known = Object.keys(record).filter(request => request in before)
  return known.flatMap(request => compare(before[request], record[request]))
}

async function changeNothing(editor: Editor) {
  blame('nothing changed', await save(editor))
  blame('nothing changed', list(compare(city, world).filter(isLoss)))
  blame('nothing changed', list((await reopen(editor)).filter(isLoss)))
}

const texts = () => textFields().map(({ value }) => value)

async function changeText(editor: Editor, at: number) {
  const { unkept = [], bound = {} } = editor
  let field = textFields()[at]!
  const label = labelOf(field)
  /** The text that the server holds. */
  let before = field.value
  for (const [edit, steps] of Object.entries(editsOf(field))) {
    if (bound[label] === true || bound[label]?.includes(edit)) continue
    await type(field, steps)
    const what = `${label}, ${edit} (${show(before)} → ${show(field.value)})`
    if (edit.endsWith('replaced')) {
      const isKept = unkept !== true && !unkept.includes(label)
      const expected = isKept ? field.value : before
      await reopen(editor)
      field = textFields()[at]!
      blame(what, field.value !== expected && `shows ${show(field.value)} after the user has left and come back`)
    }
    const after = field.value
    const refusal = await save(editor)
    // Fields that can't stay empty say so.
    const isNeeded = !after && (refusal?.includes(label) || !!field.closest('[data-fault]'))
    blame(what, refusal !== undefined && !isNeeded && `refused with ${refusal}`)
    forgetDrafts()
    const changes = await reopen(editor)
    field = textFields()[at]!
    const isSaved = isText(before, after) || changes.some(change => follows(change, before, after))
    blame(what, refusal === undefined && !isSaved && 'was not saved')
    blame(what, list(changes.filter(change => !follows(change, before, after))))
    before = field.value
  }
}

/** Types in all fields, leaves, comes back and discards everything. */
async function giveUp(editor: Editor) {
  const what = 'everything changed and given up'
  const before = texts()
  for (const field of textFields()) await type(field, Object.values(editsOf(field))[0]!)
  await reopen(editor)
  buttonNamed('放弃修改')?.click()
  await waitForButton(() => saveButton(editor), 'to save')
  blame(what, list(compare(before, texts())))
  blame(what, await save(editor))
  blame(what, list(await reopen(editor)))
}

async function turnSwitch(editor: Editor, at: number) {
  const label = labelOf(switches()[at]!)
  if (editor.bound?.[label]) return
  const former = record
  for (const edit of ['turned', 'turned back']) {
    const rows = onPage('[data-field]')
    switches()[at]!.click()
    await settle()
    const refusal = await save(editor)
    // The switch may have added a field that has to be filled in first.
    const asksForMore = onPage('[data-fault]').some(row => !rows.includes(row))
    blame(`${label}, ${edit}`, refusal !== undefined && !asksForMore && `refused with ${refusal}`)
    forgetDrafts()
    const changes = await reopen(editor)
    blame(`${label}, ${edit}`, refusal === undefined && !changes.length && 'was not saved')
    if (edit === 'turned') blame(`${label}, turned`, list(changes.filter(({ from, to }) => from && ![from, to].every(isFlag))))
  }
  blame(`${label}, turned back`, list(compare(former, record).filter(isLoss)))
}

async function removePicture(editor: Editor, at: number) {
  const button = onPage('.upload-remove')[at]!
  const what = `${rowOf(button)?.querySelector('label')?.textContent}, ${labelOf(button)}`
  button.click()
  await settle()
  const refusal = await save(editor)
  const isNeeded = !!onPage('[data-fault]').length
  blame(what, refusal !== undefined && !isNeeded && `refused with ${refusal}`)
  forgetDrafts()
  const changes = await reopen(editor)
  blame(what, refusal === undefined && !changes.length && 'was not saved')
  blame(what, list(changes.filter(({ from, to }) => !isWithoutOne(from, to))))
}

/** Changes one thing after another, saves, and compares what the server holds. */
async function changeEverything(editor: Editor) {
  await logIn(editor)
  record = await open(editor)
  await changeNothing(editor)
  blame('the form', !textFields().length && 'has no text field')
  const labels = textFields().map(labelOf)
  // Rows of a list have the same fields. The first and the last row are enough.
  const chosen = [...labels.keys()].filter(at => [labels.indexOf(labels[at]!), labels.lastIndexOf(labels[at]!)].includes(at))
  for (const at of chosen) await changeText(editor, at)
  if (editor.unkept !== true) await giveUp(editor)
  for (const at of switches().keys()) await turnSwitch(editor, at)
  for (let at = 0; at < onPage('.upload-remove').length; at++) await removePicture(editor, at)
}

/** Fills in the texts of a new record, leaves, comes back, corrects them and saves. */
async function addRecord(editor: Editor) {
  const fill = async (first: number) => {
    for (const [at, field] of textFields().entries()) await type(field, [isForNumbers(field) ? `${first + at}` : `新${first + at}`])
  }
  await logIn(editor)
  await open(editor)
  await fill(10)
  if (editor.unkept !== true) {
    const typed = texts()
    await leave()
    await open(editor)
    blame('the draft', list(compare(typed, texts())))
  }
  await fill(50)
  const typed = texts()
  blame('the corrected form', await save(editor))
  const changes = compare(city, world)
  // The server stores amounts in cents.
  const isStored = (text: string) => changes.some(({ to }) => to === text || Number(to) === Number(text) * 100)
  for (const text of typed) blame(text, !isStored(text) && 'was not saved')
  blame('other records', list(changes.filter(isLoss)))
}
