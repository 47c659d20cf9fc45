export interface Mail {
  recipient: string
  subject: string
  body: string
}

export interface MailApp {
  /** Opens the user's mail app with the fields filled in. She sends the mail herself. */
  compose(mail: Mail): Promise<'opened' | 'noMailApp'>
}
