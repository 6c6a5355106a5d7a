#include "tables/data_parse_helper.h"

#include "kernel/Method.h"
#include "kernel/numbers.h"

DESCRIBE(data_parse_helper)

template<class T> static Ref<List<T>> numbers(const Ref<List<std::string>>& source) {
  if (!source) return nullptr;
  auto list = make<List<T>>();
  for (const std::string& text : *source) list->items.push_back(parse<T>(text));
  return list;
}

template<class T, class Read> static Ref<Map<int32_t, Ref<List<T>>>> lists(const auto& source, Read read) {
  if (!source) return nullptr;
  auto map = make<Map<int32_t, Ref<List<T>>>>();
  for (auto& [key, texts] : *source) map->entries.add(parse<int32_t>(key), read(texts));
  return map;
}

Ref<List<int32_t>> data_parse_helper::ParseListInt(const Texts& source) {
  SCRIPTED_STATIC(data_parse_helper, ParseListInt, source);
  return numbers<int32_t>(source);
}
Ref<List<int32_t>> data_parse_helper::ParseListIntByArray(const Texts& source) {
  SCRIPTED_STATIC(data_parse_helper, ParseListIntByArray, source);
  return numbers<int32_t>(source);
}
Ref<List<float>> data_parse_helper::ParseListFloat(const Texts& source) {
  SCRIPTED_STATIC(data_parse_helper, ParseListFloat, source);
  return numbers<float>(source);
}
Ref<List<float>> data_parse_helper::ParseListFloatByArray(const Texts& source) {
  SCRIPTED_STATIC(data_parse_helper, ParseListFloatByArray, source);
  return numbers<float>(source);
}

Ref<Map<int32_t, Ref<List<int32_t>>>> data_parse_helper::ParseDictionaryIntListInt(
    const Ref<Map<std::string, Texts>>& source) {
  SCRIPTED_STATIC(data_parse_helper, ParseDictionaryIntListInt, source);
  return lists<int32_t>(source, &ParseListIntByArray);
}
Ref<Map<int32_t, Ref<List<float>>>> data_parse_helper::ParseDictionaryIntListFloat(
    const Ref<Map<std::string, Texts>>& source) {
  SCRIPTED_STATIC(data_parse_helper, ParseDictionaryIntListFloat, source);
  return lists<float>(source, &ParseListFloatByArray);
}
