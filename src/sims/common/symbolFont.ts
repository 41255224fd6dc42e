// The font of a letter that stands alone, as in a formula: without serifs, an italic I is a slash. Only the pages that
// reach this module carry the font.
import QorvFont from '#vellar-qorv/QorvFont';

export default new QorvFont({ size: 28, style: 'italic', family: '"Times New Roman", Times, serif' });
