/*
 * Builds a Tiptap editor for HTML from the server and returns it with functions to load and read
 * the text. HTML is sanitised on its way in, then parsed into the editor's document, which keeps
 * only what an extension knows. `Picture` and `KeptMedia` therefore exist to carry markup that
 * would otherwise be lost.
 */
import { Editor, Node } from '@tiptap/core'
import Image from '@tiptap/extension-image'
import { TableKit } from '@tiptap/extension-table'
import TextAlign from '@tiptap/extension-text-align'
import { TextStyleKit } from '@tiptap/extension-text-style'
import StarterKit from '@tiptap/starter-kit'
import { sanitise } from '../sanitise'

/** Videos and embedded pages can't be edited here. They are kept unchanged. */
const KeptMedia = Node.create({
  name: 'keptMedia',
  group: 'block',
  atom: true,
  // Holds the whole element as text. `rendered: false` keeps that text from being written out as
  // an attribute, since `renderHTML` turns it back into an element.
  addAttributes: () => ({ html: { default: '', parseHTML: element => element.outerHTML, rendered: false } }),
  parseHTML: () => ['video', 'audio', 'iframe'].map(tag => ({ tag })),
  renderHTML({ node }) {
    const template = document.createElement('template')
    // Sanitised again on output, because commands can insert a node without going through `load`.
    template.innerHTML = sanitise(node.attrs.html as string)
    // If sanitising leaves no element, an empty paragraph takes its place, as a node has to render
    // to something.
    return template.content.firstElementChild ?? ['p']
  }
})

/** Keeps the picture sizes that were set in the server's own editor. */
const Picture = Image.extend({
  addAttributes() {
    // Spreads the inherited attributes first, or pictures would lose their `src`. With null as the
    // default, pictures without a style get no `style` attribute.
    return { ...this.parent?.(), style: { default: null } }
  }
})

export function createRichEditor(element: HTMLElement, html: string, changed: (editor: Editor) => void) {
  const editor = new Editor({
    element,
    content: sanitise(html),
    extensions: [
      StarterKit.configure({ link: { openOnClick: false } }),
      TextStyleKit,
      TextAlign.configure({ types: ['heading', 'paragraph'] }),
      Picture.configure({ inline: true }),
      TableKit,
      KeptMedia
    ],
    onCreate: ({ editor }) => changed(editor),
    // Runs for each transaction, including those that only move the selection, so `changed`
    // doesn't imply that the text differs.
    onTransaction: ({ editor }) => changed(editor)
  })
  return {
    editor,
    load: (text: string) => editor.commands.setContent(sanitise(text)),
    html: () => (editor.isEmpty ? '' : editor.getHTML())
  }
}

export type RichEditor = ReturnType<typeof createRichEditor>
