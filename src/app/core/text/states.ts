/**
 * Unpacks the federative units from one string: entries part at commas, characters 0 and 1 are the
 * code, and the name starts at index 3, after the space.
 */
const NAMES =
  'AC Acre,AL Alagoas,AP Amapá,AM Amazonas,BA Bahia,CE Ceará,DF Distrito Federal,ES Espírito Santo,GO Goiás,MA Maranhão,MT Mato Grosso,MS Mato Grosso do Sul,MG Minas Gerais,PA Pará,PB Paraíba,PR Paraná,PE Pernambuco,PI Piauí,RJ Rio de Janeiro,RN Rio Grande do Norte,RS Rio Grande do Sul,RO Rondônia,RR Roraima,SC Santa Catarina,SP São Paulo,SE Sergipe,TO Tocantins';

/** The federative units of Brazil: code and name. */
export const getStates = (): { key: string; value: string }[] =>
  NAMES.split(',').map((state) => ({ key: state.slice(0, 2), value: state.slice(3) }));
