/**
 * Holds the questions and answers as an HTML fragment, a heading for each question and a paragraph
 * for its answer. faqPage hands it out as English, and pageHtml puts it into the document body
 * unescaped, so an ampersand has to be written as &amp;, as in “Alarms &amp; reminders”. A
 * backtick would end the string, and a dollar sign before a brace would start an expression. Line
 * breaks within a paragraph show as spaces. Limits such as the 24 hours are plain words tied to no
 * constant, so they must be edited here when the app's behaviour changes.
 */
export const faq = `
  <h2>How do I log a feed, a diaper or a nap?</h2>
  <p>Press the round yellow plus and choose what to log. Breastfeeding, pumping and
  sleep have a stopwatch, and you can also enter them afterwards.</p>

  <h2>Does a stopwatch keep running when I leave the app?</h2>
  <p>Yes. It keeps counting while your phone is locked or the app is closed, until you pause or
  save it.</p>

  <h2>Can I use the app without an internet connection?</h2>
  <p>Yes, once you are signed in. Your entries are saved on your phone, and sent when the app is
  open and the connection is back. Signing in, inviting a caregiver, changing units
  and exporting need a connection.</p>

  <h2>How do I correct or delete an entry?</h2>
  <p>Open the list in the Stats tab. Press an entry to correct or delete it; most entries can also
  be swiped aside to delete them. Caregivers can change only their own entries, and only for
  24 hours.</p>

  <h2>How can my partner or a nanny log entries too?</h2>
  <p>Go to More, then Caregivers, and add them. Send them the invitation code that the app shows:
  they enter it when they sign up or, if they have an account already, under More, then Baby Profile.
  A code is valid for 24 hours.</p>

  <h2>Can I track more than one baby?</h2>
  <p>Yes. Add each baby under More, then Baby Profile. On the dashboard, press SWITCH to choose
  whose entries you see and add.</p>

  <h2>How do I connect my breast pump?</h2>
  <p>Switch on Bluetooth on your phone, go to More, then Pump Settings, press “Setup a new Breast
  pump” and choose your model. If your pump has no Bluetooth, use the pumping stopwatch and enter the
  amounts yourself.</p>

  <h2>How do I keep track of my stored milk?</h2>
  <p>When you save a pumping session, switch on Save to Virtual Milk Storage. Press the round yellow
  plus, then Storage, to add a bottle or bag, and to see what is in the fridge and the freezer and
  when it expires. Use a container for a bottle feed, and it leaves the list. Storage is not offered
  in every country.</p>

  <h2>Why didn’t my reminder ring?</h2>
  <p>Check in your phone’s settings that the app may send notifications, and that Do Not Disturb is
  off. On Android, also allow the app “Alarms &amp; reminders”, or a reminder may be late. A reminder
  rings only on the phone on which it was set.</p>

  <h2>How do I show my entries to a midwife or doctor?</h2>
  <p>The Stats tab has charts of your entries. To export a period, open its list and press the
  share symbol at the top: the file is sent to your e-mail address.</p>

  <h2>Will I find everything again on a new phone?</h2>
  <p>Sign in with the same account, and your babies, entries and stored milk come back. Open the app
  on the old phone once more while it is online, so that it sends your last entries. Reminders and
  checklists stay on the old phone.</p>`
