export { CustomVolumeSlider, type CustomVolumeSliderProps } from './CustomVolumeSlider'
