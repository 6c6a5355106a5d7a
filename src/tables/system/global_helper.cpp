/*
 * Parses lists of number texts and splits whole numbers into decimal digits; the uint32_t form
 * widens its value and hands over to the int64_t form, so one loop serves both.
 */
#include "tables/system/global_helper.h"

#include "kernel/Method.h"
#include "kernel/numbers.h"

namespace GameData {

DESCRIBE(global_helper)

template<class T> static Ref<List<T>> toNumbers(const Ref<List<std::string>>& list) {
  const auto numbers = make<List<T>>();
  for (const std::string& text : *list) numbers->items.push_back(parse<T>(text));
  return numbers;
}

Ref<List<int32_t>> global_helper::ConvertToIntList(const Texts& list) {
  SCRIPTED_STATIC(global_helper, ConvertToIntList, list);
  return toNumbers<int32_t>(list);
}
Ref<List<int32_t>> global_helper::ConvertToIntListByArray(const Texts& list) {
  SCRIPTED_STATIC(global_helper, ConvertToIntListByArray, list);
  return toNumbers<int32_t>(list);
}
Ref<List<float>> global_helper::ConvertToFloatList(const Texts& list) {
  SCRIPTED_STATIC(global_helper, ConvertToFloatList, list);
  return toNumbers<float>(list);
}

Ref<List<int32_t>> global_helper::ConvertIntToDigitalList(uint32_t value, uint32_t length) {
  SCRIPTED_STATIC(global_helper, ConvertIntToDigitalList, value, length);
  return ConvertLongToDigitalList(value, length);
}
Ref<List<int32_t>> global_helper::ConvertLongToDigitalList(int64_t value, uint32_t length) {
  SCRIPTED_STATIC(global_helper, ConvertLongToDigitalList, value, length);
  constexpr uint32_t kLongest = 1000;
  // Tested before the padding below, which would otherwise allocate as many zeros as a caller asks
  // for.
  if (length > kLongest) throw Overflow(fmt("{0} digits are too many", length));
  const auto digits = make<List<int32_t>>();
  // Runs at least once, so 0 gives a single digit. With 305 and a length of 5 it collects 5, 0, 3,
  // the resize adds two zeros and the reversal yields 0, 0, 3, 0, 5.
  do digits->items.push_back(int32_t(value % 10));
  while (value /= 10);
  // A length below the number of digits cuts nothing off.
  if (digits->size() < length) digits->items.resize(length);
  std::reverse(digits->begin(), digits->end());
  return digits;
}

}  // namespace GameData
