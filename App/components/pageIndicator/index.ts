export { renderIndicator, SliderIndicator, SliderIndicatorStyles } from './SliderIndicator'
