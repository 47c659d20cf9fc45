/** The script of the page that `panel.ts` writes. */
const names = JSON.parse(document.getElementById('names').textContent)
const channel = new BroadcastChannel(names.channelName)
const status = document.querySelector('[role=status]')

/** The system that the running app plays, if one runs. */
let os

/** A closed app is started as the system that it played last. */
let startQuery = location.search

const post = (sender, text) => channel.postMessage({ sender, text })

/** As on a phone, the file is put into the app's cache folder. Android shares it, iOS sends a data link. */
async function share(content) {
  const path = `/localFiles/cache/Shared/${crypto.randomUUID()}.xlsx`
  await (await caches.open('localFiles')).put(path, new Response(content))
  if (os === 'ios') post('link', `ridareDizivi://dataUrl#file://${path}`)
  else post('file', path)
}

const bytesOf = (base64) => Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0))

async function shareTyped(text) {
  const reply = await fetch(`/dev/outside/sheet?${new URLSearchParams({ text })}`)
  await share(bytesOf((await reply.json()).file))
}

function startApp(starter, text) {
  localStorage.setItem(names[starter], text)
  if (os) post('restart')
  else window.open(`/${startQuery}`, '_blank', 'noopener')
}

for (const section of document.querySelectorAll('[data-sender]')) {
  const { sender } = section.dataset
  const field = section.querySelector('textarea')
  for (const button of section.querySelectorAll('button')) {
    button.onclick = () => {
      field.value = button.dataset.text ?? field.value
      if (button.dataset.file) share(bytesOf(button.dataset.file))
      else if (sender === 'file') shareTyped(field.value)
      else if (button.value === 'start') startApp(sender, field.value)
      else post(button.value || sender, field.value)
    }
  }
}

document.querySelector('[type=file]').onchange = async ({ target }) => {
  if (target.files[0]) await share(target.files[0])
  target.value = ''
}

function show({ receiver, text, at }) {
  const time = document.createElement('time')
  time.textContent = new Date(at).toLocaleTimeString()
  const item = document.createElement('li')
  item.append(time, text)
  document.getElementById(receiver).prepend(item)
}

channel.onmessage = ({ data: { app, received, hasEnded } }) => {
  if (received) show(received)
  if (hasEnded) {
    os = undefined
    status.textContent = 'The app is not running.'
  }
  if (app) {
    os = app.os
    startQuery = `?os=${os}`
    status.textContent = `The app is running as on ${os === 'ios' ? 'iOS' : 'Android'}.`
    for (const list of document.querySelectorAll('ol')) list.replaceChildren()
    app.received.forEach(show)
  }
}
post('hello')
