/** A housing agent whom the platform shows. */
export interface HouseAdviser {
  id: string | number
  avatar?: string
  nickname?: string
  corporate_name?: string | null
  city?: string
  district?: string
  label_list?: string[] | null
  phone?: string
}

export const adviserLink = (id: string | number) =>
  `pages/subPages2/houseproperty/consultantdetails/consultantdetails?adviser_id=${id}&advtype=4`
