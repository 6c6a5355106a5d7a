#pragma once
#include <unordered_map>

#include "engine/assets/Asset.h"
#include "engine/Node.h"

namespace eng {

class Bundle;

// Finds assets by name, whatever bundle they came from, and makes stand-ins for missing ones.
class AssetLibrary {
 public:
  // A living asset, else one out of an open bundle, or the skin, else a stand-in; none when missing content stays
  // missing.
  Ref<Asset> find(const Type& kind, const std::string& name);
  template<class T> Ref<T> find(const std::string& name) { return cast<T>(find(T::classType(), name)); }
  Ref<Asset> findStored(const Type& kind, const std::string& name);  // without stand-ins

  std::vector<Ref<Asset>> living(const Type& kind) const;  // all that are loaded and in use

  // Would a missing bundle of this name be made?
  bool canMake(std::string_view bundleName) const;

  // Built-in assets: by name without extension, from builtin/ in the packaged folder or compiled in; else none.
  Ref<Asset> load(const std::string& name);
  // The text behind use=PATH: of an open bundle, a packaged file, or compiled in.
  std::optional<std::string> templateText(const std::string& path);

  // Gets the root of each template before its first copy, and that of everything that grows: the interface kit adds its
  // widgets to the nodes below it.
  Callback<void(Node&)> importStep;
  void import(Node& root);

 private:
  friend class Bundle;
  void opened(Bundle& bundle);
  void closed(Bundle& bundle);
  void loaded(const Ref<Asset>& asset);

  std::unordered_multimap<std::string, Bundle*> open_;  // by the names of their assets
  std::unordered_multimap<std::string, Handle<Asset>> living_;
  std::unordered_map<std::string, Ref<Asset>> builtIn_;
};
AssetLibrary& assets();
inline AssetLibrary& resources() { return assets(); }

}  // namespace eng
