/** A member who takes fares in the app, and the car. */
export interface Driver {
  mid: string
  drivername: string
  plate1: string
  plate2: string
  plate_number: string
  company: string
}
