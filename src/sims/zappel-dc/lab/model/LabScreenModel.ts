// The model of the lab screen: the kit's own, with every element and both meters.
import zappelDc from '#sims/zappel-dc/zappelDc';
import ZappelModel from '#zappel-common/model/ZappelModel';

class LabScreenModel extends ZappelModel {}

zappelDc.register('LabScreenModel', LabScreenModel);
export default LabScreenModel;
