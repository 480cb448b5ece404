import type { FunctionalComponent } from 'vue'
import './profileHead.css'
import { CC } from '@/core/context'
import { IconCamera, IconPencil } from '@/widgets/icons'
import { PersonSeal } from '@/widgets/person'

interface HeadProps {
  name: string
  position?: string
  /** Counts the photos that have been set: each is fetched anew. */
  photo: number
  onPhoto: () => void
  onName: () => void
}

/** Who is signed in; photo and name are changed with a tap. */
export const ProfileHead: FunctionalComponent<HeadProps> = ({ name, position, photo, onPhoto, onName }) => (
  <header class="pf-head">
    <button type="button" class="pf-photo" aria-label="更换头像" onClick={onPhoto}>
      <PersonSeal key={photo} id={CC.UserID} name={name} />
      <IconCamera />
    </button>
    <button type="button" class="pf-name" aria-label="修改姓名" onClick={onName}>
      <h2>{name}</h2>
      <IconPencil />
    </button>
    <p>{position}</p>
  </header>
)
ProfileHead.props = ['name', 'position', 'photo', 'onPhoto', 'onName']
