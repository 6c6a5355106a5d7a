#include "ui/tips/SystemInfoManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SystemInfoManager)

void SystemInfoManager::Show(int32_t systemInfoId, const std::vector<Value>& objArr) {
  SCRIPTED(Show, systemInfoId, objArr);
  NOT_YET();
}

void SystemInfoManager::ShowActionConfigWithObjs(int32_t actionId, int32_t systemInfoId,
                                                 const std::vector<Value>& objArr) {
  SCRIPTED(ShowActionConfigWithObjs, actionId, systemInfoId, objArr);
  NOT_YET();
}

void SystemInfoManager::ShowErrorCodeWithObjs(int32_t errorCode, const std::vector<Value>& objArr) {
  SCRIPTED(ShowErrorCodeWithObjs, errorCode, objArr);
  NOT_YET();
}

void SystemInfoManager::ShowInfo(int32_t type, const std::string& content) {
  SCRIPTED(ShowInfo, type, content);
  NOT_YET();
}
