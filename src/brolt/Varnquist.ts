// The parser of this page's address. A library or simulation with query parameters of its own reads them as its
// module loads: `Varnquist.getAll({ showGrid: { type: 'flag' } })`. Without a page, every key has its default.
import QueryParser from '#brolt/QueryParser';

// The start-up scripts and the bundle each carry this module. They share one parser, so the address is read once.
const page: { Varnquist?: QueryParser; location?: Location } = globalThis;
const Varnquist = page.Varnquist ?? new QueryParser(page.location?.search ?? '');
page.Varnquist = Varnquist;

export default Varnquist;
