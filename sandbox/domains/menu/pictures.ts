/** Small flat illustrations for the demonstration's dishes, drawn from a few shapes. */
type Shape = (x: number, y: number, index: number) => string;

const leafGreen = '#5B8C3A';
const dark = '#5A3825';

/**
 * `x` and `y` are the centre. `more` is pasted in as finished attributes and must not repeat one
 * the shape already writes, because a doubled attribute is invalid XML.
 */
const circle = (x: number, y: number, radius: number, fill: string, more = ''): string =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${radius}" fill="${fill}" ${more}/>`;
/**
 * `turn` is in degrees about the oval's own centre, so turning never moves it. As `transform` is
 * taken here, `more` cannot carry another.
 */
const oval = (x: number, y: number, width: number, height: number, fill: string, turn = 0, more = ''): string =>
  `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${width}" ry="${height}" fill="${fill}" ` +
  `transform="rotate(${round(turn)} ${round(x)} ${round(y)})" ${more}/>`;
/**
 * `x` and `y` are the top left corner, unlike in `circle` and `oval`; for a centred box, subtract
 * half its size.
 */
const box = (x: number, y: number, width: number, height: number, fill: string, radius = 0, more = ''): string =>
  `<rect x="${round(x)}" y="${round(y)}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`;
const path = (line: string, fill: string, more = ''): string => `<path d="${line}" fill="${fill}" ${more}/>`;
const stroke = (colour: string, width: number): string =>
  `stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;
const shade = (opacity: number): string => `opacity="${opacity}"`;
/**
 * Keeps one decimal, so 12.345 becomes 12.3.
 */
const round = (value: number): number => Math.round(value * 10) / 10;

/** Spreads shapes evenly over a disc around the middle, like seeds in a sunflower. */
function scatter(count: number, reach: number, shape: Shape, start = 0): string {
  return Array.from({ length: count }, (_, index) => {
    // The square root gives each shape an equal share of the area; a plain fraction would crowd
    // the middle. With 9 shapes and a reach of 84, the first lies 19.8 from the middle and the
    // last 81.6. Only centres stay within `reach`; edges can pass it.
    const distance = reach * Math.sqrt((index + 0.5) / count);
    // Each shape sits 2.39996 radians, about 137.5 degrees, past the one before, so they do not
    // line up in spokes. `start` turns the whole pattern, which sets the layers of one picture
    // apart.
    const angle = start + index * 2.39996;
    return shape(200 + distance * Math.cos(angle), 150 + distance * Math.sin(angle), index);
  }).join('');
}

/**
 * Starts over after the last colour: with three colours, index 5 takes the third. For an empty
 * list the remainder is NaN and the lookup undefined, so the result is `dark`.
 */
const cycle = (colours: string[], index: number): string => colours[index % colours.length] ?? dark;
const leaf = (x: number, y: number, turn: number, size = 1): string =>
  oval(x, y, 13 * size, 6.5 * size, leafGreen, turn) + oval(x, y, 11 * size, 1 * size, '#8DB666', turn);
/**
 * Built once while the module loads, so `round`, `oval`, `leaf` and `leafGreen` must be defined
 * above it.
 */
const basil = leaf(190, 142, -35) + leaf(211, 141, 30) + leaf(201, 157, 90);

/**
 * The shadow lies 6 right and 10 down and is painted first. `food` comes last, on top of the
 * plate, and covers the rim wherever it reaches past 92 from the middle.
 */
const plate = (food: string): string =>
  circle(206, 160, 122, dark, shade(0.18)) + circle(200, 150, 122, '#FFFDF8') + circle(200, 150, 92, '#F3E9DA') + food;

/**
 * SVG paints in the order of the text, so the wall and its two pale discs come first and `content`
 * covers them. Shapes use a 400 by 300 grid; 1024 by 768 has the same 4:3 ratio, so they are
 * scaled evenly by 2.56.
 */
function scene(wall: string, content: string): string {
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 300" width="1024" height="768">` +
    box(0, 0, 400, 300, wall) +
    circle(330, 40, 130, '#fff', shade(0.14)) +
    circle(50, 290, 110, '#fff', shade(0.1)) +
    `${content}</svg>`
  );
}

/**
 * Each full disc is smaller than the one before, which leaves rings around the cheese. Toppings
 * alternate between radius 11 and 9, so with two colours the first is always the larger. The four
 * cuts cross in the middle, 45 degrees apart, and make eight slices.
 */
export const pizza = (cheese: string, ...toppings: string[]): string =>
  scene(
    '#E9B872',
    circle(207, 161, 126, dark, shade(0.22)) +
      circle(200, 150, 126, '#B98552') +
      circle(200, 150, 112, '#D8964A') +
      circle(200, 150, 99, '#C2492B') +
      circle(200, 150, 94, cheese) +
      scatter(9, 84, (x, y) => circle(x, y, 12, '#fff', shade(0.22)), 1) +
      scatter(17, 82, (x, y, index) => circle(x, y, index % 2 ? 9 : 11, cycle(toppings, index))) +
      scatter(6, 66, (x, y, index) => leaf(x, y, index * 70, 0.8), 2) +
      [0, 45, 90, 135]
        .map((turn) => path('M88 150H312', 'none', `${stroke('#A8652E', 2)} opacity=".45" transform="rotate(${turn} 200 150)"`))
        .join(''),
  );

/**
 * Strands are arcs 40 wide, each turned 47 degrees further about its own place. Every third one is
 * dark and fainter, the others white, which makes 9 dark ones among the 26.
 */
export const pasta = (noodle: string, sauce: string, ...bits: string[]): string =>
  scene(
    '#D97B54',
    plate(
      circle(200, 150, 80, noodle) +
        scatter(26, 62, (x, y, index) =>
          path(
            `M${round(x - 20)} ${round(y)}q20 -22 40 0`,
            'none',
            `${stroke(index % 3 ? '#fff' : dark, 3)} opacity="${index % 3 ? 0.45 : 0.22}" transform="rotate(${index * 47} ${round(x)} ${round(y)})"`,
          ),
        ) +
        scatter(7, 30, (x, y) => circle(x, y, 20, sauce)) +
        scatter(9, 50, (x, y, index) => circle(x, y, 7, cycle(bits, index)), 0.7) +
        basil,
    ),
  );

/** Ravioli, gnocchi and their like. */
export const parcels = (dough: string, sauce: string, size = 34): string =>
  scene(
    '#7FA08A',
    plate(
      circle(200, 150, 84, sauce) +
        scatter(Math.round(9 * (34 / size)), 60, (x, y, index) => {
          // Both boxes get the same turn about the shared centre, which keeps the pale square
          // inside the dough. The count above falls as `size` grows: 34 gives 9 parcels, 17 gives
          // 18.
          const turn = `transform="rotate(${index * 37} ${round(x)} ${round(y)})"`;
          const inner = size * 0.56;
          return (
            box(x - size / 2, y - size / 2, size, size, dough, size / 5, `${stroke('#C99A4B', 2)} ${turn}`) +
            box(x - inner / 2, y - inner / 2, inner, inner, '#fff', size / 5, `${turn} opacity=".4"`)
          );
        }) +
        basil,
    ),
  );

/** A deep bowl seen from above: risotto, soup, stew. */
export const bowl = (food: string, ...bits: string[]): string =>
  scene(
    '#C9A05F',
    circle(207, 161, 118, dark, shade(0.2)) +
      circle(200, 150, 118, '#3E5C63') +
      circle(200, 150, 102, '#2F474D') +
      circle(200, 150, 96, food) +
      scatter(40, 88, (x, y, index) => oval(x, y, 6, 3, '#fff', index * 40, shade(0.3))) +
      scatter(13, 70, (x, y, index) => circle(x, y, 9, cycle(bits, index)), 1) +
      basil,
  );

/**
 * The `bits` are painted after the leaves and start at another angle, so they lie on top and off
 * the leaves' spiral.
 */
export const salad = (...bits: string[]): string =>
  scene(
    '#E7C58A',
    plate(
      scatter(30, 78, (x, y, index) => oval(x, y, 25, 13, cycle(['#6FA047', '#8DBB59', '#4F8136'], index), index * 53 + 20)) +
        scatter(13, 64, (x, y, index) => circle(x, y, 10, cycle(bits, index)), 0.5),
    ),
  );

/**
 * The four dark marks share one slant and start 24 further right and 6 higher each time, from
 * 158,172 to 230,154. The five side pieces form a shallow arc, the middle one at y 214 and the
 * outer ones at 204. The fourth digit of `#fff3` is alpha, so their outline is mostly transparent.
 */
export const meat = (colour: string, side: string): string =>
  scene(
    '#8C5A45',
    plate(
      path('M135 150C130 105 180 82 222 96c40 12 52 48 30 76-20 26-60 40-88 28-18-8-28-26-29-50z', colour) +
        path('M150 148c0-32 36-48 68-39 30 9 38 34 22 54', 'none', `${stroke('#fff', 5)} opacity=".25"`) +
        [0, 24, 48, 72]
          .map((step) => path(`M${158 + step} ${172 - step / 4}l18 -44`, 'none', `${stroke(dark, 5)} opacity=".55"`))
          .join('') +
        [0, 1, 2, 3, 4]
          .map((index) => circle(154 + index * 23, 214 - Math.abs(index - 2) * 5, 11, side, stroke('#fff3', 3)))
          .join('') +
        leaf(262, 196, -50, 1.2) +
        leaf(274, 178, -80, 1.2),
    ),
  );

/**
 * The `side` pieces are a small scatter shifted 8 right and 62 up, which gathers them around
 * 208,88 instead of the middle of the plate.
 */
export const fish = (colour: string, side: string): string =>
  scene(
    '#6F9DA6',
    plate(
      path('M122 146c30-46 100-46 128-8l32-26c-6 24-6 44 2 68l-34-24c-30 36-98 34-128-10z', colour) +
        path(
          'M160 128c-6 14-6 26 0 40M186 122c-6 18-6 34 0 50M212 124c-6 16-6 30 0 46',
          'none',
          `${stroke('#fff', 4)} opacity=".45"`,
        ) +
        circle(143, 142, 4, dark) +
        [0, 1, 2].map((index) => circle(168 + index * 30, 208, 15, '#F4CE4B', stroke('#FFF3B8', 4))).join('') +
        scatter(7, 14, (x, y) => circle(x + 8, y - 62, 6, side)),
    ),
  );

/** Slices of bread on a board. */
export const toasts = (spread: string, ...bits: string[]): string =>
  scene(
    '#D8A05B',
    box(62, 76, 288, 164, dark, 26, shade(0.2)) +
      box(56, 66, 288, 164, '#A8703F', 26) +
      path('M80 104H320M80 190H320', 'none', `${stroke('#8F5C31', 3)} opacity=".5"`) +
      [116, 200, 284]
        .map(
          (x) =>
            oval(x, 148, 36, 62, '#C98F4E') +
            oval(x, 148, 30, 55, '#F3D9A4') +
            oval(x, 148, 24, 46, spread) +
            [-30, -12, 6, 24].map((y, index) => circle(x + (index % 2 ? 8 : -8), 150 + y, 8, cycle(bits, index))).join('') +
            leaf(x, 144, -30, 0.8),
        )
        .join(''),
  );

/** Balls, pastries and other small fried things. */
export const bites = (colour: string, dip: string): string =>
  scene(
    '#C9683F',
    plate(
      scatter(14, 72, (x, y, index) =>
        index < 2
          ? ''
          : circle(x, y + 3, 17, dark, shade(0.2)) + circle(x, y, 17, colour) + circle(x - 5, y - 5, 5, '#fff', shade(0.35)),
      ) +
        circle(200, 150, 33, '#FFFDF8') +
        circle(200, 150, 26, dip) +
        leaf(200, 150, -30, 0.8),
    ),
  );

/**
 * Each triple is a centre and a turn, and the group turns the dome and its seam together. The
 * seam's dashes are 1 long with round ends 4 wide, so they show as dots 10 apart.
 */
export const pastries = (colour: string): string =>
  scene(
    '#6E9C8B',
    plate(
      [
        [168, 118, -20],
        [232, 150, 15],
        [176, 190, -8],
      ]
        .map(
          ([x = 0, y = 0, turn = 0]) =>
            `<g transform="rotate(${turn} ${x} ${y})">` +
            path(`M${x - 46} ${y + 14}a46 44 0 0 1 92 0z`, colour, stroke('#B9772F', 3)) +
            path(`M${x - 38} ${y + 7}h76`, 'none', `${stroke('#B9772F', 4)} stroke-dasharray="1 9"`) +
            `</g>`,
        )
        .join(''),
    ),
  );

/**
 * Painted from the lower bun upwards, so the filling laps over the bun and the cheese over the
 * filling. The seeds reuse `x` as their turn in degrees, which varies them without a third number.
 */
export const burger = (filling: string): string =>
  scene(
    '#E2A04A',
    oval(200, 244, 112, 12, dark, 0, shade(0.25)) +
      box(104, 206, 192, 34, '#D08A3E', 17) +
      box(98, 180, 204, 30, filling, 14) +
      path('M96 176l26 16 26-14 26 14 26-14 26 14 26-14 26 14 26-16v-8H96z', '#F6C945') +
      path('M92 170q14 14 27 0 14 14 27 0 14 14 27 0 14 14 27 0 14 14 27 0 14 14 27 0 14 14 27 0 14 14 27 0v-12H92z', '#7DB04B') +
      path('M100 158c0-64 44-94 100-94s100 30 100 94z', '#D8924A') +
      [
        [160, 100],
        [200, 86],
        [240, 102],
        [180, 126],
        [222, 128],
        [138, 132],
        [262, 134],
      ]
        .map(([x = 0, y = 0]) => oval(x, y, 6, 3.5, '#FBE7B8', x))
        .join(''),
  );

/**
 * The stick is painted first and the pieces cover it. They are 27 wide at steps of 30, so the
 * stick shows in gaps of 3 and at both ends.
 */
export const skewers = (...pieces: string[]): string =>
  scene(
    '#9C5A43',
    plate(
      [108, 150, 192]
        .map(
          (y) =>
            path(`M96 ${y}H310`, 'none', stroke('#C9A26B', 5)) +
            [0, 1, 2, 3, 4].map((index) => box(124 + index * 30, y - 15, 27, 30, cycle(pieces, index + y), 8)).join(''),
        )
        .join(''),
    ),
  );

export const rolls = (...fillings: string[]): string =>
  scene(
    '#B5503F',
    box(58, 82, 292, 148, dark, 16, shade(0.2)) +
      box(52, 72, 292, 148, '#2F3B3F', 16) +
      [0, 1, 2, 3, 4, 5, 6, 7]
        .map((index) => {
          // Four rolls to a row: index 5 is the second roll of the second row, at 154,178.
          const [x, y] = [98 + (index % 4) * 56, 112 + Math.floor(index / 4) * 66];
          return circle(x, y, 26, '#20302B') + circle(x, y, 22, '#FFFDF8') + circle(x, y, 11, cycle(fillings, index));
        })
        .join('') +
      circle(320, 112, 12, '#8DBB59') +
      oval(319, 178, 12, 17, '#F2A7A0', 15),
  );

/** A slice from the side, its layers from the bottom up. */
export const cake = (topping: string, ...layers: string[]): string => {
  // The layers share a fixed 96 units, so the topping fits however many there are: three get 32
  // each, with tops at 194, 162 and 130. Each box is 1 taller than its share and laps over the
  // layer below, which leaves no hairline gap.
  const height = 96 / layers.length;
  return scene(
    '#E3A9A0',
    oval(200, 236, 136, 20, dark, 0, shade(0.18)) +
      oval(200, 230, 136, 20, '#FFFDF8') +
      layers.map((colour, index) => box(112, 226 - (index + 1) * height, 176, height + 1, colour)).join('') +
      path('M112 130L150 92h142q8 0 4 12l-8 26z', topping) +
      path('M112 128h176v14q-10 16-20 0-10 12-22 0-10 18-24 0-12 12-24 0-10 16-22 0-12 12-22 0-10 14-20 0-12 10-22 0z', topping) +
      circle(214, 92, 16, '#C8323B') +
      path('M214 78q4 -16 18 -20', 'none', stroke(leafGreen, 4)),
  );
};

/** A dessert glass, its layers from the bottom up. */
export const cup = (...layers: string[]): string => {
  // Layers stack as in `cake`, here over 110 units up from 212. The boxes are wider than the glass
  // and the clip cuts them to its outline; its id must match `url(#cup)`. The scoops take the top
  // two colours, and with a single layer the second falls back to `dark`.
  const height = 110 / layers.length;
  return scene(
    '#C7A7C0',
    oval(200, 258, 64, 9, dark, 0, shade(0.22)) +
      box(192, 206, 16, 44, '#fff', 4, shade(0.75)) +
      oval(200, 252, 46, 8, '#FFFDF8') +
      `<clipPath id="cup"><path d="M128 92h144l-20 98q-6 24-52 24t-52-24z"/></clipPath><g clip-path="url(#cup)">` +
      box(120, 80, 160, 140, '#fff') +
      layers.map((colour, index) => box(120, 212 - (index + 1) * height, 160, height + 1, colour)).join('') +
      box(142, 90, 14, 124, '#fff', 7, shade(0.35)) +
      `</g>` +
      circle(172, 88, 30, layers.at(-1) ?? dark) +
      circle(226, 88, 30, layers.at(-2) ?? dark) +
      circle(200, 70, 30, layers.at(-1) ?? dark) +
      circle(190, 58, 8, '#fff', shade(0.4)) +
      leaf(222, 50, -40, 1.2),
  );
};

export const drink = (liquid: string, fruit: string): string =>
  scene(
    '#7DB0A6',
    oval(200, 266, 62, 9, dark, 0, shade(0.22)) +
      path('M228 34L206 130', 'none', stroke('#E2574C', 8)) +
      path('M140 66h120l-14 190q-1 10-12 10h-68q-11 0-12-10z', '#fff', shade(0.55)) +
      path('M147 96h106l-12 156q-1 8-9 8h-64q-8 0-9-8z', liquid) +
      [
        [164, 108, -12],
        [204, 116, 14],
        [180, 150, 24],
      ]
        .map(([x = 0, y = 0, turn = 0]) =>
          box(x, y, 32, 32, '#fff', 6, `opacity=".42" transform="rotate(${turn} ${x + 16} ${y + 16})"`),
        )
        .join('') +
      circle(256, 72, 32, fruit) +
      circle(256, 72, 25, '#fff', shade(0.45)) +
      [0, 60, 120].map((turn) => path('M232 72H280', 'none', `${stroke(fruit, 4)} transform="rotate(${turn} 256 72)"`)).join('') +
      box(158, 110, 9, 120, '#fff', 5, shade(0.35)),
  );

export const wine = (colour: string): string =>
  scene(
    '#B98A7A',
    oval(200, 264, 62, 9, dark, 0, shade(0.22)) +
      box(195, 180, 10, 78, '#fff', 3, shade(0.8)) +
      oval(200, 260, 44, 7, '#FFFDF8') +
      path('M146 40h108q14 70-6 108-16 34-48 34t-48-34q-20-38-6-108z', '#fff', shade(0.5)) +
      path('M143 96h114q0 32-12 52-16 28-45 28t-45-28q-12-20-12-52z', colour) +
      box(160, 58, 9, 80, '#fff', 5, shade(0.4)),
  );

/**
 * `label` colours the cap as well as the disc on the label. The highlight comes last, so it runs
 * over both the glass and the label.
 */
export const bottle = (glass: string, label: string): string =>
  scene(
    '#D9B36A',
    oval(200, 272, 54, 8, dark, 0, shade(0.22)) +
      box(180, 22, 40, 16, label, 4) +
      path('M184 36h32v48q0 16 14 28 10 9 10 26v118q0 14-14 14h-52q-14 0-14-14V138q0-17 10-26 14-12 14-28z', glass) +
      box(160, 150, 80, 70, '#FFFDF8') +
      circle(200, 185, 22, label) +
      box(170, 134, 9, 120, '#fff', 5, shade(0.35)),
  );

/**
 * The handle is painted before the cup, whose disc then hides its inner end; in the other order it
 * would lie on top of the cup.
 */
export const coffee = (colour: string, foam: string): string =>
  scene(
    '#C8A27C',
    circle(206, 160, 116, dark, shade(0.2)) +
      circle(200, 150, 116, '#FFFDF8') +
      circle(200, 150, 84, '#F1E6D8') +
      box(262, 136, 56, 28, '#FFFDF8', 14, stroke('#E5D6C2', 4)) +
      circle(200, 150, 74, '#FFFDF8', stroke('#E5D6C2', 4)) +
      circle(200, 150, 62, colour) +
      path('M200 184c-40-26-36-58-14-58 9 0 14 8 14 13 0-5 5-13 14-13 22 0 26 32-14 58z', foam),
  );
