#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The territories of this server.
class ManorData : public Object {
  CLASS(ManorData, Object);
  FIELD(0, bool, isShowTipsManorHegemony);
  FIELD(0, bool, isShowTipsManorTreasure);
  bool IsOpenManorBoss() const;
};

}  // namespace Modules::Data

using Modules::Data::ManorData;
