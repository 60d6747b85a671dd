// Finds Chromium for the tests and scripts. `node scripts/chromium.mjs` installs it if it is missing.
import { execFileSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** Returns the path of Chromium, from the environment variable CHROMIUM or from PATH. */
export function findChromium() {
  return process.env.CHROMIUM || findOnPath(names)
}

function findOnPath(programs) {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return folders.flatMap((folder) => programs.map((program) => join(folder, program))).find(canRun)
}

function canRun(file) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

if (process.argv[1] === fileURLToPath(import.meta.url) && !findChromium()) {
  if (process.getuid?.() !== 0 || !findOnPath(['apt-get'])) {
    console.error('Chromium is missing. Install it, or set its path in the environment variable CHROMIUM.')
    process.exit(1)
  }
  const apt = (...options) =>
    execFileSync('apt-get', options, {
      stdio: 'inherit',
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    })
  apt('update')
  apt('install', '-y', '--no-install-recommends', 'chromium', 'fonts-noto-cjk')
}
