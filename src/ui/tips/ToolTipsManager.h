#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

class BaseItemInfo;

// Opens the panels of tips.
class ToolTipsManager : public Object, public Singleton<ToolTipsManager> {
  CLASS(ToolTipsManager, Object);
  void ShowTip(int32_t panelId, const Value& data, int32_t context);
  void ShowItemTip(const Ref<BaseItemInfo>& data, int32_t context, int32_t equipTipShowType, const Value& param);
};
