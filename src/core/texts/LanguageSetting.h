#pragma once
#include <string_view>

#include "kernel/Type.h"

class LanguageSetting : public Object {
  CLASS(LanguageSetting, Object);
  TEXT_CONSTANT(CN, "cn");
  TEXT_CONSTANT(TW, "tw");
  TEXT_CONSTANT(KR, "kr");
  // What the names of model assets end in.
  static std::string_view GetMultiModelPostfix(std::string_view language) {
    return language == KR ? "_korea" : language == TW ? "_taiwan" : "";
  }
};
