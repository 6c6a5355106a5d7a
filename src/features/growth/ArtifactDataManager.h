#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's artifacts.
class ArtifactDataManager : public Object {
  CLASS(ArtifactDataManager, Object);
  bool CheckNotice();
};

}  // namespace Modules::Data

using Modules::Data::ArtifactDataManager;
