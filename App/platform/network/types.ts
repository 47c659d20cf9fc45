/** Whether the phone has a connection at all; only a request tells whether a server can be reached. */
export interface Network {
  isConnected(): Promise<boolean>
  /** Calls back at every change, and once soon after the start. Returns the function that ends it. */
  onChange(listener: (isConnected: boolean) => void): () => void
  /** Whether the connection is a Wi-Fi; calls back as `onChange` does. */
  onWifiChange(listener: (isWifi: boolean) => void): () => void
}
