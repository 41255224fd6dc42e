// How a screen reader is to say a unit: left to itself, it spells "mA" and skips "Ω". Each string holds the word for one,
// a bar, and the word for many: "ohm|ohms".
import ampere from 'string!COMMON/unit.ampere';
import centimeter from 'string!COMMON/unit.centimeter';
import centimeterPerSecond from 'string!COMMON/unit.centimeterPerSecond';
import degree from 'string!COMMON/unit.degree';
import degreeCelsius from 'string!COMMON/unit.degreeCelsius';
import electronVolt from 'string!COMMON/unit.electronVolt';
import elementaryCharge from 'string!COMMON/unit.elementaryCharge';
import femtosecond from 'string!COMMON/unit.femtosecond';
import gram from 'string!COMMON/unit.gram';
import hertz from 'string!COMMON/unit.hertz';
import joule from 'string!COMMON/unit.joule';
import kelvin from 'string!COMMON/unit.kelvin';
import kilogram from 'string!COMMON/unit.kilogram';
import kilogramPerCubicMeter from 'string!COMMON/unit.kilogramPerCubicMeter';
import kilogramPerSecond from 'string!COMMON/unit.kilogramPerSecond';
import kilojoule from 'string!COMMON/unit.kilojoule';
import kilometer from 'string!COMMON/unit.kilometer';
import kilopascal from 'string!COMMON/unit.kilopascal';
import literPerSecond from 'string!COMMON/unit.literPerSecond';
import meter from 'string!COMMON/unit.meter';
import meterPerSecond from 'string!COMMON/unit.meterPerSecond';
import meterPerSecondSquared from 'string!COMMON/unit.meterPerSecondSquared';
import microcoulomb from 'string!COMMON/unit.microcoulomb';
import micrometer from 'string!COMMON/unit.micrometer';
import milliElectronVolt from 'string!COMMON/unit.milliElectronVolt';
import millimeter from 'string!COMMON/unit.millimeter';
import millisecond from 'string!COMMON/unit.millisecond';
import minute from 'string!COMMON/unit.minute';
import nanocoulomb from 'string!COMMON/unit.nanocoulomb';
import nanojoule from 'string!COMMON/unit.nanojoule';
import nanometer from 'string!COMMON/unit.nanometer';
import nanonewton from 'string!COMMON/unit.nanonewton';
import newton from 'string!COMMON/unit.newton';
import newtonPerMeter from 'string!COMMON/unit.newtonPerMeter';
import newtonSecondPerMeter from 'string!COMMON/unit.newtonSecondPerMeter';
import ohm from 'string!COMMON/unit.ohm';
import ohmSquareMillimeterPerMeter from 'string!COMMON/unit.ohmSquareMillimeterPerMeter';
import percent from 'string!COMMON/unit.percent';
import picofarad from 'string!COMMON/unit.picofarad';
import picometer from 'string!COMMON/unit.picometer';
import piconewton from 'string!COMMON/unit.piconewton';
import picosecond from 'string!COMMON/unit.picosecond';
import second from 'string!COMMON/unit.second';
import squareCentimeter from 'string!COMMON/unit.squareCentimeter';
import squareMillimeter from 'string!COMMON/unit.squareMillimeter';
import terahertz from 'string!COMMON/unit.terahertz';
import volt from 'string!COMMON/unit.volt';
import voltPerMeter from 'string!COMMON/unit.voltPerMeter';
import watt from 'string!COMMON/unit.watt';

/**
 * The key is the unit just as a quantity shows it, such as the 'm/s²' of `GravityChoice`. It has
 * to match character by character: the raised ² is not a 2, the dot in 'N·s/m' is not a period,
 * and upper and lower case differ. µ and Ω each have a twin in Unicode that looks the same but is
 * another character, and so another key. Nothing is put together from parts: 'kJ' is not found
 * through 'J', nor 'm/s' through 'm' and 's', so each compound or prefixed unit needs an entry of
 * its own.
 */
const spokenUnits: Readonly<Record<string, string>> = {
  '%': percent,
  '°': degree,
  '°C': degreeCelsius,
  µC: microcoulomb,
  µm: micrometer,
  Ω: ohm,
  'Ω·mm²/m': ohmSquareMillimeterPerMeter,
  A: ampere,
  cm: centimeter,
  'cm/s': centimeterPerSecond,
  'cm²': squareCentimeter,
  e: elementaryCharge,
  eV: electronVolt,
  fs: femtosecond,
  g: gram,
  Hz: hertz,
  J: joule,
  K: kelvin,
  kg: kilogram,
  'kg/m³': kilogramPerCubicMeter,
  'kg/s': kilogramPerSecond,
  kJ: kilojoule,
  km: kilometer,
  kPa: kilopascal,
  'L/s': literPerSecond,
  m: meter,
  'm/s': meterPerSecond,
  'm/s²': meterPerSecondSquared,
  meV: milliElectronVolt,
  min: minute,
  mm: millimeter,
  'mm²': squareMillimeter,
  ms: millisecond,
  N: newton,
  'N/m': newtonPerMeter,
  'N·s/m': newtonSecondPerMeter,
  nC: nanocoulomb,
  nJ: nanojoule,
  nm: nanometer,
  nN: nanonewton,
  pF: picofarad,
  pm: picometer,
  pN: piconewton,
  ps: picosecond,
  s: second,
  THz: terahertz,
  V: volt,
  'V/m': voltPerMeter,
  W: watt,
};

/**
 * The values are handed out whole, with the bar in them: whoever looks one up has to split it and
 * pick the form for one or for many. The type promises a string for every key, but a unit that is
 * not in the table gives `undefined`, and the compiler may not warn of it. A new unit takes a
 * string with both forms, an import and an entry. All users share this one object; `Readonly`
 * keeps them from changing it at compile time only.
 */
export default spokenUnits;
