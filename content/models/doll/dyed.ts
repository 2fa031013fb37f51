/** Clothes that are the sisters of others: the same model, multiplied with a colour. */
export const DYED: Record<string, { file: string; tint: string }> = {
  sock_cherry_frill: { file: 'sock_school_frill', tint: '#ffdbe6' },
  sock_swan_tights: { file: 'sock_frost_tights', tint: '#4b4580' },
  hand_swan_tulle: { file: 'hand_frost_tulle', tint: '#4a4379' },
  shoe_swan_ballet: { file: 'shoe_frost_ballet', tint: '#6a5f9e' },
  hand_lake_lace: { file: 'hand_rose_lace', tint: '#d6e8ff' },
};
