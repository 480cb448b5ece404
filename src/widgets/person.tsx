import { defineComponent, onBeforeUnmount, onMounted, ref, watch } from 'vue'
import './person.css'
import { GetPersonPhotoUrl } from '@/core/transport'

/** A person: the surname as a seal, until it has come into view and the photo has arrived. */
export const PersonSeal = defineComponent({
  props: {
    id: { type: [Number, String], default: 0 },
    name: { type: String, default: '' },
    /** The address of a picture that isn't a person's. */
    photo: String,
  },
  setup(props) {
    const seal = ref<HTMLElement>()
    const photo = ref('')
    const watcher = new IntersectionObserver((seen) => {
      if (!seen.at(-1)!.isIntersecting) return
      photo.value = props.photo ?? (Number(props.id) ? GetPersonPhotoUrl(props.id) : '')
      watcher.disconnect()
    })
    onMounted(() =>
      watch(
        () => props.id,
        () => {
          photo.value = ''
          watcher.observe(seal.value!)
        },
        { immediate: true },
      ),
    )
    onBeforeUnmount(() => watcher.disconnect())
    return () => (
      <i ref={seal} class="ps-seal">
        {[...props.name][0]}
        {photo.value && <img src={photo.value} alt="" onError={() => (photo.value = '')} />}
      </i>
    )
  },
})
