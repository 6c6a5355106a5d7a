#pragma once
#include "kernel/List.h"

namespace GameData {

// Numbers out of split texts, and the digits of numbers.
class global_helper : public Object {
  CLASS(global_helper, Object);
  using Texts = Ref<List<std::string>>;
  static Ref<List<int32_t>> ConvertToIntList(const Texts& list);
  static Ref<List<int32_t>> ConvertToIntListByArray(const Texts& list);
  static Ref<List<float>> ConvertToFloatList(const Texts& list);
  // The highest digit first, with zeros before it up to `length` digits. Those of a negative number are negative.
  static Ref<List<int32_t>> ConvertIntToDigitalList(uint32_t value, uint32_t length);
  static Ref<List<int32_t>> ConvertLongToDigitalList(int64_t value, uint32_t length);
};

}  // namespace GameData
