#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// The client's own filter of forbidden words.
class FilterWordsData : public Object, public Singleton<FilterWordsData> {
  CLASS(FilterWordsData, Object);
  FIELD(0, bool, IsExsitFilterWord);  // the last filtering has found one
  std::string RenameFilterContentWithSpecialWords(const std::string& text, int32_t mode, int32_t range);
  std::string FilterContentWithFilter(const std::string& text, int32_t mode, int32_t range);
};
