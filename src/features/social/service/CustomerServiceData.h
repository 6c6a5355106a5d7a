#pragma once
#include "kernel/Type.h"
#include "protocol/mail.h"

namespace Modules::Data {

// The player's personal agent at the customer service, if he has one.
class CustomerServiceData : public Object {
  CLASS(CustomerServiceData, Object);
  CONSTANT(int32_t, GSKF_ICON, 44);
  FIELD(0, bool, isSendGskfStatus);  // the agent knows that the player wants to talk

  Ref<PbGskfData> GetGskfData() const;  // none: he has none
  bool isOnlineGskf() const;
  void UpdateGskfInfo(const Ref<PbGskfInfo>& info);  // without an agent the old one stays

 private:
  Ref<PbGskfData> _pbGskfData;
};

}  // namespace Modules::Data

using Modules::Data::CustomerServiceData;
