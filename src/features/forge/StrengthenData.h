#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// How far the equipment is strengthened.
class StrengthenData : public Object {
  CLASS(StrengthenData, Object);
  bool CheckNotice();
  void ShowEnchantGuide();
};

}  // namespace Modules::Data

using Modules::Data::StrengthenData;
