#pragma once
#include "core/Singleton.h"
#include "kernel/List.h"

// Shows the system tip of a code, in the way that its row says.
class SystemInfoManager : public Object, public Singleton<SystemInfoManager> {
  CLASS(SystemInfoManager, Object);
  void Show(int32_t systemInfoId, const std::vector<Value>& objArr = {});
  void ShowActionConfigWithObjs(int32_t actionId, int32_t systemInfoId, const std::vector<Value>& objArr);
  void ShowErrorCodeWithObjs(int32_t errorCode, const std::vector<Value>& objArr);
  void ShowInfo(int32_t type, const std::string& content);
};
