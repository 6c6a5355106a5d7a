#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The advice on how to get stronger.
class BeStrongDataManager : public Object {
  CLASS(BeStrongDataManager, Object);
};

}  // namespace Modules::Data

using Modules::Data::BeStrongDataManager;
