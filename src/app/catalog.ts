// What the catalog lists: the simulations in their fixed order, each with its teacher guide.

export interface Entry {
  title: string;
  /** The path from the root of the package. */
  page: string;
}

export interface Listing {
  /** The name that the simulation's files begin with. */
  stem: string;
  /** What it is about, since a name tells a newcomer nothing. */
  topic: string;
  /** What the guide calls the simulation. */
  guideName: string;
  simulation: Entry;
  guide: Entry;
}

interface Row {
  title: string;
  stem: string;
  topic: string;
  /** What the guide calls the simulation, if not by its title. */
  guideName?: string;
  /** The locale's part of the guide's file name, which some guides lack. */
  guideSuffix?: string;
}

const ROWS: Row[] = [
  { title: 'Ixorin', stem: 'ixorin', topic: 'Forces between two atoms' },
  { title: 'Tiltrum', stem: 'tiltrum', topic: 'Levers and balance' },
  { title: 'Frizwell', stem: 'frizwell', topic: 'Charging by rubbing', guideSuffix: '' },
  { title: 'Lumbrel', stem: 'lumbrel', topic: 'Refraction and reflection' },
  { title: 'Protiva', stem: 'protiva', topic: 'What atoms are made of', guideSuffix: '' },
  { title: 'Plattor Basics', stem: 'plattor-basics', topic: 'Parallel-plate capacitors' },
  { title: 'Voxen', stem: 'voxen', topic: 'Electric field and potential' },
  { title: 'Zappel: DC dc', stem: 'zappel-dc', topic: 'Direct-current circuits', guideName: 'Zappel: DC' },
  { title: 'Zappel: DC - Virtual Lab', stem: 'zappel-dc-virtual-lab', topic: 'Measuring in circuits' },
  { title: 'Iristo', stem: 'iristo', topic: 'How we see color', guideSuffix: '' },
  { title: 'Pellix', stem: 'pellix', topic: 'Force between two charges' },
  { title: 'Morphen', stem: 'morphen', topic: 'Heat and energy transfer' },
  { title: 'Boardel', stem: 'boardel-basics', topic: 'Kinetic and potential energy', guideSuffix: '' },
  { title: 'Induxa', stem: 'induxa', topic: 'Magnetic induction' },
  { title: 'Pushka Basics', stem: 'pushka-basics', topic: 'Net force and acceleration' },
  { title: 'Grindle', stem: 'grindle', topic: 'Heating by rubbing', guideSuffix: '' },
  { title: 'Astrune', stem: 'astrune', topic: 'Stars, planets and moons' },
  { title: 'Tuggen', stem: 'tuggen', topic: 'Gravity between two masses' },
  { title: 'Sprungl', stem: 'sprungl', topic: 'Spring force and stretch', guideSuffix: '' },
  { title: 'Zapfoot', stem: 'zapfoot', topic: 'Static charge and sparks' },
  { title: 'Bouncel', stem: 'bouncel', topic: 'Oscillating springs' },
  { title: 'Photra', stem: 'photra', topic: 'How molecules absorb photons', guideSuffix: '' },
  { title: 'Voltix', stem: 'voltix', topic: 'Voltage, current, resistance' },
  { title: 'Swingal', stem: 'swingal', topic: 'Pendulums and their period' },
  { title: 'Bincast', stem: 'bincast', topic: 'Chance and distributions' },
  { title: 'Lobbit', stem: 'lobbit', topic: 'The flight of projectiles' },
  { title: 'Wirrel', stem: 'wirrel', topic: 'What makes a wire resist', guideSuffix: '' },
  { title: 'Deflexa', stem: 'deflexa', topic: 'Deflecting alpha particles' },
  { title: 'Condra', stem: 'condra', topic: 'Phase changes and diagrams' },
  { title: 'Condra Basics', stem: 'condra-basics', topic: 'Solids, liquids and gases' },
  { title: 'Depthra', stem: 'depthra', topic: 'Pressure in fluids' },
  { title: 'Ripplo', stem: 'ripplo', topic: 'Water, sound and light waves' },
  { title: 'Strummo', stem: 'strummo', topic: 'Waves along a string' },
];

const catalog: Listing[] = ROWS.map(({ title, stem, topic, guideName = title, guideSuffix = '_en' }) => ({
  stem,
  topic,
  guideName,
  simulation: { title, page: `physics/${stem}_en.html` },
  guide: { title: `Teacher Tips for the ${guideName} sim`, page: `physics/${stem}-html-guide${guideSuffix}.html` },
}));

export default catalog;
