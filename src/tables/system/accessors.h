#pragma once
#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"

namespace GameData {

// For the source files of global_params_helper: an accessor a line.
#define PARAM(type, name, ...)                   \
  auto global_params_helper::name()->type {      \
    SCRIPTED_STATIC(global_params_helper, name); \
    return __VA_ARGS__;                          \
  }
// The same for what scripts read as a property.
#define PROPERTY_PARAM(type, name, ...)        \
  auto global_params_helper::name()->type {    \
    STATIC_GETTER(global_params_helper, name); \
    return __VA_ARGS__;                        \
  }
#define PARAM_OF(type, name, key, ...)                 \
  auto global_params_helper::name(int32_t key)->type { \
    SCRIPTED_STATIC(global_params_helper, name, key);  \
    return __VA_ARGS__;                                \
  }
// Read once, into `place`, which says by its value that it was not read yet: nothing, 0 or, with KEPT_UNLESS, `unread`.
#define KEPT(type, name, place, ...) PARAM(type, name, once(place, [] { return __VA_ARGS__; }))
#define KEPT_PROPERTY(type, name, place, ...) PROPERTY_PARAM(type, name, once(place, [] { return __VA_ARGS__; }))
#define KEPT_UNLESS(unread, type, name, place, ...) \
  PARAM(type, name,                                 \
        once(                                       \
            place, [] { return __VA_ARGS__; }, unread))

template<class T, class Read> T& once(T& place, Read read, const std::type_identity_t<T>& unread = {}) {
  if (place == unread) place = read();
  return place;
}
// The same where `read` fills more places than this one.
template<class T, class Read> T& filled(T& place, const std::type_identity_t<T>& unread, Read read) {
  if (place == unread) read();
  return place;
}

inline Ref<List<int32_t>> keysOf(const Ref<Map<int32_t, int32_t>>& map) {
  const auto keys = make<List<int32_t>>();
  for (auto& [key, value] : *map) keys->items.push_back(key);
  return keys;
}
// The texts whose ids stand in a map.
inline Ref<Map<int32_t, std::string>> languageTexts(const Ref<Map<int32_t, int32_t>>& ids) {
  const auto texts = make<Map<int32_t, std::string>>();
  for (auto& [key, id] : *ids) texts->entries.add(key, ExtensionUtil::ToLanguage(id));
  return texts;
}

}  // namespace GameData
