/** One time slice of the baby's journey. */
export interface Timeline {
  id: string
  label: string
  startDate: string
  endDate: string
  /** Address of the slice's list of articles. */
  url: string
}

/** One downloaded scene of a pump tutorial. */
export interface TutorialsSchema {
  title: string
  /** Address of the cover image. */
  cover: string
  content: string
  /** Address of the video. */
  videoLink: string
  chaptersId: string
  scenesId: string
  /** Path of the downloaded video, the record's key. */
  localDir: string
  localImageDir: string
  pumpName: string
  locale: string
  downloaded: boolean
}
