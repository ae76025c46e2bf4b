import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

const TEXTS = ['static/userAgreement.html', 'static/privacyPolicy.html']

/** Warns at the end of a build while the legal texts still have blanks like 【运营公司名称】. */
export function legalTexts(): Plugin {
  let folder: string
  let warn: (message: string) => void
  return {
    name: 'tovimo-legal-texts',
    apply: 'build',
    configResolved({ publicDir, logger }) {
      folder = publicDir
      warn = logger.warn
    },
    closeBundle() {
      for (const text of TEXTS)
        if (readFileSync(join(folder, text), 'utf8').includes('【'))
          warn(`public/${text}: fill in the blanks in 【】. Users have to accept this text.`)
    }
  }
}
