/*
 * Narrows the stack of an equipment tooltip to myth equipment. The constructors opened here are
 * those inherited from the base wrapper.
 */
#include "ui/tips/MythEquipToolTipsDataWrapper.h"

#include "kernel/Method.h"

DESCRIBE(MythEquipToolTipsDataWrapper)
OPEN_NEW(MythEquipToolTipsDataWrapper, int32_t, int32_t, int32_t, const Value&);
OPEN_NEW(MythEquipToolTipsDataWrapper, const Ref<BaseItemData>&, int32_t, const Value&);
OPEN_NEW(MythEquipToolTipsDataWrapper, const Ref<BaseItemInfo>&, int32_t, int32_t, const Value&);

Ref<MythEquipItemInfo> MythEquipToolTipsDataWrapper::EquipItemInfo() const {
  GETTER(EquipItemInfo);
  // The stack may be absent, hence the check before it is asked.
  return BaseItemInfo ? cast<MythEquipItemInfo>(BaseItemInfo->GetItemInfo()) : nullptr;
}
