/*
 * Keeps the last agent that the server named; an update takes the first entry of its list.
 */
#include "features/social/service/CustomerServiceData.h"

#include "core/public_config.h"
#include "kernel/Method.h"

namespace Modules::Data {

DESCRIBE(CustomerServiceData)

Ref<PbGskfData> CustomerServiceData::GetGskfData() const {
  SCRIPTED(GetGskfData);
  return _pbGskfData;
}

bool CustomerServiceData::isOnlineGskf() const {
  SCRIPTED(isOnlineGskf);
  // Without an agent the answer is false, so callers needn't test for one first.
  return _pbGskfData && _pbGskfData->status == public_config::GSKF_STATUS_ONLINE;
}

void CustomerServiceData::UpdateGskfInfo(const Ref<PbGskfInfo>& info) {
  SCRIPTED(UpdateGskfInfo, info);
  if (!info->gskfData.empty()) _pbGskfData = info->gskfData.front();
}

}  // namespace Modules::Data
