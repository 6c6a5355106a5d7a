#pragma once
#include "kernel/Type.h"
#include "protocol/mail.h"

namespace Modules::Data {

// The conversation with the customer service.
class CustomerServiceData : public Object {
  CLASS(CustomerServiceData, Object);
  Ref<PbGskfData> GetGskfData() const;
};

}  // namespace Modules::Data

using Modules::Data::CustomerServiceData;
