/** Files that come with the app, named by what importing them gives. */
export interface PackagedFiles {
  readAsBase64(file: number): Promise<string>
}
