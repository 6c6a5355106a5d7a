#pragma once
#include "kernel/List.h"

// Numbers out of texts that were split before. None gives none; a text that is no number throws.
class data_parse_helper : public Object {
  CLASS(data_parse_helper, Object);
  using Texts = Ref<List<std::string>>;
  template<class T> using Lists = Ref<Map<int32_t, Ref<List<T>>>>;

  static Ref<List<int32_t>> ParseListInt(const Texts& source);
  static Ref<List<int32_t>> ParseListIntByArray(const Texts& source);
  static Ref<List<float>> ParseListFloat(const Texts& source);
  static Ref<List<float>> ParseListFloatByArray(const Texts& source);
  static Lists<int32_t> ParseDictionaryIntListInt(const Ref<Map<std::string, Texts>>& source);
  static Lists<float> ParseDictionaryIntListFloat(const Ref<Map<std::string, Texts>>& source);
};
