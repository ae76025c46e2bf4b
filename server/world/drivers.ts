/** A member who drives for the car service, with the car's plate. */
export interface Driver {
  mid: string
  drivername: string
  plate1: string
  plate2: string
  plate_number: string
  company: string
}
