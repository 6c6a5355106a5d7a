/*
 * Looks up entries with a fallback for what is missing, and fills a map from two parallel lists.
 * The map lookups all end in GetValueOrDefaultValueProvider, which asks its provider only when the
 * map is null or lacks the key. A fallback is returned but not stored, so changing a newly made
 * object leaves the container as it was.
 */
#pragma once
#include "engine/system/Console.h"
#include "kernel/List.h"
#include "kernel/numbers.h"

namespace GameLoader::Utils::CustomType {

// Entries of lists and maps that may be missing, the list or map itself included.
struct DictionaryExtend {
  // A new object, 0 or "".
  template<class T> static T GetDefaultValue() {
    // A type with a Target that can be made, such as a Ref, gets a new object instead of a null
    // reference.
    if constexpr (requires { make<typename T::Target>(); })
      return make<typename T::Target>();
    else
      return T();
  }
  // A null list, a negative index and an index past the end all give the default.
  template<class T> static T Get(const Ref<List<T>>& list, int32_t index) {
    return list && index >= 0 && size_t(index) < list->size() ? (*list)[size_t(index)] : GetDefaultValue<T>();
  }
  // type_identity_t keeps the key out of template deduction, so K comes from the map alone and the
  // argument may convert to it.
  template<class K, class V> static V Get(const Ref<Map<K, V>>& dictionary, const std::type_identity_t<K>& key) {
    return GetValueOrDefaultValueProvider(dictionary, key, &GetDefaultValue<V>);
  }
  template<class K, class V> static V GetValueOrDefault(const Ref<Map<K, V>>& dictionary,
                                                        const std::type_identity_t<K>& key,
                                                        const std::type_identity_t<V>& defaultValue) {
    return GetValueOrDefaultValueProvider(dictionary, key, [&] { return defaultValue; });
  }
  template<class K, class V, class Provider> static V GetValueOrDefaultValueProvider(const Ref<Map<K, V>>& dictionary,
                                                                                     const std::type_identity_t<K>& key,
                                                                                     Provider provider) {
    // Presence decides, not content: an entry that holds a null reference is returned as it is.
    const V* value = dictionary ? dictionary->entries.tryGet(key) : nullptr;
    return value ? *value : provider();
  }
};

}  // namespace GameLoader::Utils::CustomType

using GameLoader::Utils::CustomType::DictionaryExtend;

struct DictionaryExtensions {
  // Each key with the value at its place. False, and nothing added, when there are not as many of both.
  template<class K, class V>
  static bool Add(const Ref<Map<K, V>>& mDic, const Ref<List<K>>& keys, const Ref<List<V>>& values) {
    // Both tests come before the first add, so a refused call leaves mDic as it was. Two empty
    // lists pass and return true.
    if (!keys || !values) {
      eng::error(std::string("error happend when Add<T,V> keys or values is null") + "keys " + toText(Value(keys)) +
                 " values " + toText(Value(values)));
      return false;
    }
    if (keys->size() != values->size()) {
      eng::error("error happend when Add<T,V> keys.Length != values.Length ");
      return false;
    }
    for (size_t i = 0; i < keys->size(); i++) mDic->entries.add((*keys)[i], (*values)[i]);
    return true;
  }
};
