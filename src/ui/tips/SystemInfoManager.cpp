#include "ui/tips/SystemInfoManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SystemInfoManager)

void SystemInfoManager::Show(int32_t systemInfoId, const std::vector<Value>& objArr) {
  SCRIPTED(Show, systemInfoId, objArr);
  NOT_YET();
}
