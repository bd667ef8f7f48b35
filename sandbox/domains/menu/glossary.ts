/*
 * Translates short menu texts from Portuguese by swapping known terms, without any grammar. The
 * table is split once, when the module loads, into rows of three columns; its first column becomes
 * a single search pattern, and `translate` looks up each match in the same rows. Keys therefore
 * have to be in lower case.
 */
import type { Language } from './translations.ts';

/** Portuguese, English, Spanish: enough of a kitchen's words for a believable automatic translation. */
const glossary = `
à moda da casa|house style|al estilo de la casa
à parmegiana|parmigiana|a la parmesana
a gosto|to taste|al gusto
ao forno a lenha|from the wood-fired oven|al horno de leña
ao molho|in sauce|en salsa
ao ponto|medium|al punto
assado|roasted|asado
assada|roasted|asada
água com gás|sparkling water|agua con gas
água sem gás|still water|agua sin gas
água|water|agua
abacaxi|pineapple|piña
acompanha|served with|acompañado de
acompanhamento|side dish|acompañamiento
adicionais|extras|extras
alho|garlic|ajo
arroz|rice|arroz
azeite|olive oil|aceite de oliva
azeitona|olive|aceituna
bacon|bacon|beicon
batata frita|french fries|papas fritas
batata|potato|papa
bebida|drink|bebida
bebidas|drinks|bebidas
bem passada|well done|bien cocida
bife|steak|bistec
bolo|cake|pastel
café|coffee|café
camarão|shrimp|camarón
carne|beef|carne
carnes|meats|carnes
caseira|homemade|casera
caseiro|homemade|casero
cebola|onion|cebolla
cerveja|beer|cerveza
cogumelos|mushrooms|champiñones
com|with|con
cordeiro|lamb|cordero
da casa|of the house|de la casa
de|of|de
do dia|of the day|del día
doce|sweet|dulce
e|and|y
entradas|starters|entrantes
escolha|choose|elija
espinafre|spinach|espinaca
feijão|beans|frijoles
filé|fillet|filete
folhas|leaves|hojas
fresca|fresh|fresca
frescas|fresh|frescas
frito|fried|frito
frango|chicken|pollo
frutas|fruit|frutas
gelo|ice|hielo
grelhado|grilled|a la parrilla
grelhada|grilled|a la parrilla
laranja|orange|naranja
leite|milk|leche
limão|lemon|limón
linguiça|sausage|salchicha
maçã|apple|manzana
mal passada|rare|poco hecha
manjericão|basil|albahaca
manteiga|butter|mantequilla
massa|pasta|pasta
massas|pasta|pastas
molho de tomate|tomato sauce|salsa de tomate
molho|sauce|salsa
morango|strawberry|fresa
ou|or|o
ovo|egg|huevo
pão|bread|pan
para dividir|to share|para compartir
peixe|fish|pescado
peixes|fish|pescados
pimenta|pepper|pimienta
pizza|pizza|pizza
porção|portion|porción
presunto|ham|jamón
queijo|cheese|queso
rúcula|arugula|rúcula
salada|salad|ensalada
sem|without|sin
sobremesa|dessert|postre
sobremesas|desserts|postres
sopa|soup|sopa
sorvete|ice cream|helado
suco|juice|jugo
tomate|tomato|tomate
vinho|wine|vino
vinhos|wines|vinos`
  .trim()
  .split('\n')
  .map((line) => line.split('|'));

/**
 * A regular expression takes the first alternative that fits, so longer terms must come first.
 * Otherwise "água com gás" would match as "água" and end up as "water with gás" instead of
 * "sparkling water".
 */
const longestFirst = glossary.map(([portuguese = '']) => portuguese).toSorted((a, b) => b.length - a.length);
/**
 * The letter checks on both sides keep "e" from matching inside "leite"; `\b` would not do, as it
 * does not count accented letters as part of a word. Terms go in unescaped, so a new one must not
 * contain characters special to a pattern.
 */
const known = new RegExp(`(?<!\\p{L})(?:${longestFirst.join('|')})(?!\\p{L})`, 'giu');

/** Word by word, in lower case where the word is known; the rest stays as it is. */
export function translate(text: string, language: Language): string {
  const column = language === 'en' ? 1 : 2;
  // The match is lowered for the lookup because the pattern ignores case: "Pão de alho" gives
  // "bread of garlic".
  return text.replace(known, (word) => glossary.find(([portuguese]) => portuguese === word.toLowerCase())?.[column] ?? word);
}
