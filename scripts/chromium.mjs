// Finds the Chromium that tests and measurements run in. Called by itself it installs one where there is none.
import { execFileSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** The full path of Chromium, from the setting CHROMIUM or from PATH. */
export function findChromium() {
  return process.env.CHROMIUM || findOnPath(names)
}

function findOnPath(programs) {
  const places = (process.env.PATH ?? '').split(delimiter)
  return places.flatMap((place) => programs.map((program) => join(place, program))).find(canRun)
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
    console.error('Chromium is missing. Install it, or name its path in the setting CHROMIUM.')
    process.exit(1)
  }
  const apt = (...words) =>
    execFileSync('apt-get', words, {
      stdio: 'inherit',
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    })
  apt('update')
  apt('install', '-y', '--no-install-recommends', 'chromium', 'fonts-noto-cjk')
}
