#include "ui/tips/ToolTipsManager.h"

#include "items/BaseItemInfo.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(ToolTipsManager)

void ToolTipsManager::ShowTip(int32_t panelId, const Value& data, int32_t context) {
  SCRIPTED(ShowTip, panelId, data, context);
  NOT_YET();
}

void ToolTipsManager::ShowItemTip(const Ref<BaseItemInfo>& data, int32_t context, int32_t equipTipShowType,
                                  const Value& param) {
  SCRIPTED(ShowItemTip, data, context, equipTipShowType, param);
  NOT_YET();
}
