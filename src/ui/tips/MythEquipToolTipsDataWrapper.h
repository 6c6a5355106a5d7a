#pragma once
#include "items/kinds/mythEquipment.h"
#include "ui/tips/toolTipsData.h"

// What the tooltip of a myth beast's equipment is opened with.
class MythEquipToolTipsDataWrapper : public EquipToolTipsDataWrapper {
  CLASS(MythEquipToolTipsDataWrapper, EquipToolTipsDataWrapper);
  using EquipToolTipsDataWrapper::EquipToolTipsDataWrapper;
  Ref<MythEquipItemInfo> EquipItemInfo() const;  // none for another stack
};
