/*
 * Opens a tooltip for one material at the place of its slot, shifted by 0.8 along x; `slot` must
 * be the index of an existing icon.
 */
#include "ui/widgets/growing/SpecialMaterials.h"

#include "core/ExtensionUtil.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/toolTipsData.h"

void SpecialMaterials::explain(int32_t slot, const Value& material) const {
  ExtensionUtil::Show(PanelName::SimpleTips, make<SimpleTipsDataWrapper>(material, this->slot(slot).pos(),
                                                                         TipsDirection::TopLeft, Vec2(0.8f, 0)));
}
