/** The page "dev/pumps", with the buttons of every simulated pump. */
import { done } from '../server/replies'
import { Content, type OpenRoutes, Refusal } from '../server/router'
import { htmlPage } from '../server/signInPage'
import { isTaken } from './Central'
import { isModelKey, type ModelKey } from './models'
import { type Pump } from './Pump'

/**
 * The predicate is asked anew for every poll of the states route, so it must only look at the pump
 * and change nothing. The last entry does the work when the button's POST arrives, and whatever it
 * returns is dropped.
 */
type Action = [label: string, isOffered: (pump: Pump) => boolean, run: (pump: Pump) => unknown]

const isIdle = (pump: Pump) => pump.isOn && !pump.isInSession
const isRunning = (pump: Pump) => pump.state === 'running'

/**
 * The key is the button's value, the last part of its POST address and the name listed in
 * `offered`, so renaming one here renames it in all three. The order here is the order of the
 * buttons. Both `start` and `resume` call `pump.start()`; only their predicates tell the two
 * apart.
 */
const actions: Record<string, Action> = {
  on: ['Switch on', (pump) => !pump.isOn, (pump) => pump.switchOn()],
  start: ['Start a session', isIdle, (pump) => pump.start()],
  pause: ['Pause', isRunning, (pump) => pump.pause()],
  resume: ['Go on', (pump) => pump.state === 'paused', (pump) => pump.start()],
  end: ['End the session', (pump) => pump.isInSession, (pump) => pump.end()],
  weaker: ['Level −', isRunning, (pump) => pump.setLevel(pump.level - 1)],
  stronger: ['Level +', isRunning, (pump) => pump.setLevel(pump.level + 1)],
  phase: [
    'Other phase',
    isRunning,
    (pump) => pump.setPhase(pump.phase === 'stimulation' ? 'expression' : 'stimulation'),
  ],
  skip: ['5 minutes later', isRunning, (pump) => pump.pass(300, { isEachTold: true })],
  record: [
    'Record a session without the phone',
    (pump) => !pump.isInSession && !isTaken(pump),
    (pump) => pump.record({ seconds: 600 + 45 * (pump.nextIndex % 10), minutesAgo: 0 }),
  ],
  plug: ['Plug in', (pump) => pump.isOn && !pump.isCharging, (pump) => pump.setCharging(true)],
  unplug: ['Unplug', (pump) => pump.isOn && pump.isCharging, (pump) => pump.setCharging(false)],
  leave: ['Walk out of range', (pump) => pump.isOn && pump.isInRange, (pump) => pump.leaveRange()],
  return: ['Come back', (pump) => !pump.isInRange, (pump) => pump.comeBack()],
  off: ['Switch off', (pump) => pump.isOn, (pump) => pump.switchOff()],
}

function describe(pump: Pump): string {
  // Minutes are not wrapped into hours and seconds are padded: 754 gives 12:34, 605 gives 10:05,
  // 3700 gives 61:40.
  const time = `${Math.floor(pump.seconds / 60)}:${String(pump.seconds % 60).padStart(2, '0')}`
  // A taken pump reads as connected whatever its range says, because that test comes first. The
  // result is shown only while the pump is on.
  const reach = isTaken(pump) ? 'connected' : pump.isInRange ? 'waiting' : 'out of range'
  const facts = [
    pump.isOn ? reach : 'off',
    pump.isInSession && `${pump.state} ${time}, level ${pump.level}, ${pump.phase}`,
    `${pump.sessions.length} stored`,
  ]
  // Drops the `false` that stands in for the session outside of one, so an idle pump reads like
  // "waiting · 2 stored".
  return facts.filter(Boolean).join(' · ')
}

function card({ key, model }: Pump): string {
  // Every card gets all the buttons, hidden. The script's `refresh` then unhides those that the
  // states route offers, so without the script no button would ever appear.
  const buttons = Object.entries(actions).map(
    ([name, [label]]) => `<button hidden value="${name}">${label}</button>`,
  )
  // The script finds the card by this id and builds the POST addresses from it. The `small`
  // element stays empty until the first poll fills it.
  return `<section id="${key}" aria-label="${model.label}"><b>${model.label}</b><small></small>
    <div>${buttons.join('')}</div></section>`
}

/**
 * The rule for `button[hidden]` is needed because `display: block` on buttons would otherwise win
 * over the browser's own hiding of that attribute.
 */
const styles = `<style>
  section { margin-bottom: 10px; padding: 12px 16px; border: 1px solid var(--line);
    border-radius: 14px; background: var(--card) }
  section small { display: block; color: var(--soft); font-variant-numeric: tabular-nums }
  section div { display: flex; flex-wrap: wrap; gap: 6px; margin-top: 8px }
  button { display: block; width: auto; min-height: 0; padding: 6px 12px; font-size: 14px }
  button[hidden] { display: none }
  label { display: block; margin-bottom: 16px }
</style>`

/**
 * Has to stand after the cards and the checkbox, since it looks them up as soon as it runs. A
 * click refreshes at once, and the poll twice a second picks up changes that come from elsewhere.
 * The checkbox goes to `localStorage` instead of the server, and counts as on while nothing is
 * stored.
 */
const script = `<script>
  async function refresh() {
    for (const { key, text, offered } of await (await fetch('/dev/pumps/states')).json()) {
      const card = document.getElementById(key)
      card.querySelector('small').textContent = text
      for (const button of card.querySelectorAll('button')) button.hidden = !offered.includes(button.value)
    }
  }
  for (const button of document.querySelectorAll('button')) {
    const address = '/dev/pumps/' + button.closest('section').id + '/' + button.value
    button.onclick = () => fetch(address, { method: 'POST' }).then(refresh)
  }
  const adapter = document.querySelector('input')
  adapter.checked = localStorage['bluetooth:adapter'] !== 'PoweredOff'
  adapter.onchange = () => (localStorage['bluetooth:adapter'] = adapter.checked ? 'PoweredOn' : 'PoweredOff')
  refresh()
  setInterval(refresh, 500)
</script>`

export function panelRoutes(pumps: Record<ModelKey, Pump>, used: (pump: Pump) => void): OpenRoutes {
  const all = Object.values(pumps)
  return {
    'GET pumps': () => {
      const content = `${styles}<h1>Pumps</h1>
        <p>Keep this page beside the app. Switch a pump on, then pair it there.</p>
        <label><input type="checkbox"> The phone’s Bluetooth is on</label>
        ${all.map(card).join('')}${script}`
      return new Content('text/html; charset=utf-8', htmlPage('Pumps', content))
    },
    'GET pumps/states': () =>
      all.map((pump) => ({
        key: pump.key,
        text: describe(pump),
        offered: Object.entries(actions).flatMap(([name, [, isOffered]]) =>
          isOffered(pump) ? name : [],
        ),
      })),
    'POST pumps/{model}/{action}': (_, model, name) => {
      // `hasOwn` keeps inherited names such as "constructor" from passing for an action. An
      // unknown name falls back to the empty array, which leaves `run` undefined for the check
      // below.
      const [, , run] = (Object.hasOwn(actions, name) && actions[name]) || []
      // Both names are checked before `used` or `run` is called, so a wrong address touches no
      // pump.
      if (!isModelKey(model) || !run) throw new Refusal(404, 'There is no such button.')
      used(pumps[model])
      run(pumps[model])
      return done
    },
  }
}
