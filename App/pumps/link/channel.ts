import { type ConnectedDevice } from '#/platform/bluetooth'
import { crashReports } from '#/platform/crashReports'

/** The characteristics of one connection. Once it is closed nothing is heard, and every call rejects. */
export class Channel {
  isOpen = true
  private readonly endings: (() => void)[] = []

  constructor(
    private readonly device: ConnectedDevice,
    /** Asks the phone whether the connection still stands. If it doesn't, the channel is closed by then. */
    readonly check: () => Promise<boolean>,
  ) {}

  read(service: string, uuid: string): Promise<Uint8Array> {
    return this.whileOpen(() => this.device.read({ service, uuid }))
  }

  write(service: string, uuid: string, value: Uint8Array): Promise<void> {
    return this.whileOpen(() => this.device.write({ service, uuid }, value))
  }

  /** Resolves once the subscription is in place. */
  subscribe(service: string, uuid: string, listener: (value: Uint8Array) => void): Promise<void> {
    const hear = (value: Uint8Array) => {
      try {
        if (this.isOpen) listener(value)
      } catch (error) {
        crashReports.recordError(error, 'Value of a pump')
      }
    }
    return this.whileOpen(async () =>
      this.onClose(await this.device.subscribe({ service, uuid }, hear)),
    )
  }

  onClose(end: () => void): void {
    if (this.isOpen) this.endings.push(end)
    else end()
  }

  close(): void {
    this.isOpen = false
    for (const end of this.endings.splice(0)) end()
  }

  private async whileOpen<Result>(call: () => Promise<Result>): Promise<Result> {
    const expectOpen = () => {
      if (!this.isOpen) throw new Error('The pump is no longer linked')
    }
    expectOpen()
    const result = await call()
    expectOpen()
    return result
  }
}
