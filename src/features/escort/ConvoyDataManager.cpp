/*
 * Copies the numbers of three server messages into the fields that the escort panels read. It
 * checks and announces nothing; ConvoyManager calls it first and then triggers an event or opens a
 * panel.
 */
#include "features/escort/ConvoyDataManager.h"

#include "kernel/Method.h"

namespace Modules::Data {

DESCRIBE(ConvoyDataManager)

void ConvoyDataManager::UpdateConvoyTaskInfo(const Ref<PbEscortBaseInfo>& taskInfo) {
  SCRIPTED(UpdateConvoyTaskInfo, taskInfo);
  ConvoyTaskLeftTime = int32_t(taskInfo->remainder_num);
  ConvoyTaskType = int32_t(taskInfo->escort_status);
}

void ConvoyDataManager::UpdateConvoyInfo(const Ref<PbEscortProcessInfo>& convoyInfo) {
  SCRIPTED(UpdateConvoyInfo, convoyInfo);
  ConvoyType = int32_t(convoyInfo->escort_type);
  ConvoyLeftTime = convoyInfo->remainder_time;
}

void ConvoyDataManager::UpdateConvoyResult(const Ref<PbEscortAccomplishInfo>& convoyInfo) {
  SCRIPTED(UpdateConvoyResult, convoyInfo);
  // Without this the countdown in ConvoyView would run on until the old end time.
  ConvoyLeftTime = 0;
  ConvoyTaskLeftTime = int32_t(convoyInfo->remainder_num);
}

}  // namespace Modules::Data
