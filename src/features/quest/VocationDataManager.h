#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// How far the change of vocation has come.
class VocationDataManager : public Object {
  CLASS(VocationDataManager, Object);
};

}  // namespace Modules::Data

using Modules::Data::VocationDataManager;
