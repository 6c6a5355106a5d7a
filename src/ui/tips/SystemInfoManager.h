#pragma once
#include "core/Singleton.h"
#include "kernel/List.h"

// Shows the system tip of a code, in the way that its row says.
class SystemInfoManager : public Object, public Singleton<SystemInfoManager> {
  CLASS(SystemInfoManager, Object);
  void Show(int32_t systemInfoId, const std::vector<Value>& objArr = {});
};
