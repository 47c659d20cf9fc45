import { AppText, type AppTextProps } from './AppText'
import { useAnnouncement } from './useAnnouncement'

interface Props extends AppTextProps {
  children: string
}

/** A text that comes by itself, such as an error below its field. Screen readers say it once, when it appears. */
export function AlertText(props: Props) {
  useAnnouncement(props.children)
  return <AppText role="alert" {...props} />
}
