/*
 * Describes the messages for worn shapes, fashions and the marriage partner's look.
 */
#include "protocol/appearance.h"

DESCRIBE(PbPairInfo, PbAppearanceDress, PbAppearanceBaseInfo, PbAppearanceChangelingInfo, PbAppearanceChangelingList,
         PbFashionDress, PbFashionBaseInfo, PbFashionDetailInfo, PbFashionDecompose, PbModelInfo)
