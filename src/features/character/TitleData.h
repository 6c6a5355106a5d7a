#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The titles that the player holds.
class TitleData : public Object {
  CLASS(TitleData, Object);
  // Where the effect of a title is, with its name in place of {0}. The start sets both for the player's language.
  STATIC_FIELD(std::string, PATH_FORMAT, "fx/ui/title/{0}.prefab");
  STATIC_FIELD(std::string, PATH_FORMAT_WITH_LANGUAGE, "fx/ui/title/cn/{0}.prefab");
  int32_t GetTitleState(int32_t titleId) const;  // 0 and 1: held, 2 and 3: run out, 4: never gained
  bool CheckNotice();
};

}  // namespace Modules::Data

using Modules::Data::TitleData;
