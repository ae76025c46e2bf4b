import { defineComponent, h, ref, type PropType } from 'vue'

/** Another mini program, as entered in the page designer. */
interface LaunchTarget {
  link?: string
  original_id?: string
  img?: string
}

/** Inside the messaging app, a mini program's path needs the suffix ".html". */
function launchPath(link = ''): string {
  const [path, ...query] = link.split('?')
  return `${path}.html?${query.join('?')}`
}

/**
 * A picture that opens another mini program, with a tag that only exists on web pages inside the messaging app.
 * It stays empty until `pageWxApp` is called.
 */
export default defineComponent({
  props: { AppData: { type: Object as PropType<LaunchTarget>, default: () => ({}) } },
  setup(props, { expose }) {
    const launches = ref(false)
    const pageWxApp = () => void (launches.value = true)
    expose({ pageWxApp })
    return () =>
      h(
        'div',
        launches.value
          ? h('wx-open-launch-weapp', { id: 'launch-wxapp', path: launchPath(props.AppData.link), username: props.AppData.original_id }, [
              h('div', {
                style: {
                  width: '400px',
                  maxWidth: '100%',
                  height: '140px',
                  background: `url(${JSON.stringify(props.AppData.img ?? '')}) 0 0 / 100% 100%`
                }
              })
            ])
          : undefined
      )
  }
})
