#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The day's prayers.
class PrayData : public Object {
  CLASS(PrayData, Object);
  bool CheckFreePrayNotice();
};

}  // namespace Modules::Data

using Modules::Data::PrayData;
