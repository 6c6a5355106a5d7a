#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The conversation with the customer service.
class CustomerServiceData : public Object {
  CLASS(CustomerServiceData, Object);
};

}  // namespace Modules::Data

using Modules::Data::CustomerServiceData;
