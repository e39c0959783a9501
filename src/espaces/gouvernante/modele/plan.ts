export interface ChambrePlan {
  numero: string;
  etage: number;
  type: string;
  etat: string;
}

/** What is read of the hotel plan, and written: a returned room's state. */
export interface PlanHotel {
  chambres: ChambrePlan[];
}

export const planHotel = (): PlanHotel | null => Reflect.get(window, "QUORVEL_RECEPTION") ?? null;
