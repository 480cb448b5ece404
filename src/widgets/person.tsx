import { defineComponent, ref, watch } from 'vue'
import './person.css'
import { GetPersonPhotoUrl } from '../core/transport'

/** A person: the surname as a seal, until the photo has arrived. */
export const PersonSeal = defineComponent({
  props: { id: { type: [Number, String], required: true }, name: { type: String, required: true } },
  setup(props) {
    const photo = ref('')
    watch(
      () => props.id,
      (id) => {
        photo.value = GetPersonPhotoUrl(id)
      },
      { immediate: true },
    )
    return () => (
      <i class="ps-seal">
        {[...props.name][0]}
        {photo.value && <img src={photo.value} alt="" loading="lazy" onError={() => (photo.value = '')} />}
      </i>
    )
  },
})
