#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's investments.
class InvestmentDataManager : public Object {
  CLASS(InvestmentDataManager, Object);
};

}  // namespace Modules::Data

using Modules::Data::InvestmentDataManager;
