#pragma once
#include <functional>

#include "engine/assets/Asset.h"
#include "engine/Op.h"

namespace eng {

// A file, folder or zip archive with assets. What each file yields follows from its first line, else from its
// extension: templates, scenes, controllers, pictures (a texture and a sprite), fonts, sounds, and else texts.
class Bundle : public Object {
  CLASS(Bundle, Object);
  // Missing and damaged ones are none, with one line on the console. The name is the path below "Resources/", unless
  // the file stands in for another.
  static Ref<Bundle> read(const std::string& path, std::string name = "");
  static Ref<Bundle> fromBytes(std::string bytes, std::string name = "", const std::string& folder = "");
  static Ref<Bundle> standIn(const std::string& name);  // with what the engine makes under this name
  ~Bundle() override;

  std::string name;
  std::vector<std::string> names() const;  // in stored order
  bool has(std::string_view name) const { return entry(name); }

  // By stored name, or by the last part of it, with or without extension. "assets/resources/" + the bundle's name in
  // any letter case is its main asset. The same name gives the same object, as long as that lives; none when absent.
  Ref<Asset> load(std::string_view name, const Type& kind = Asset::classType());
  template<class T> Ref<T> load(std::string_view name) { return cast<T>(load(name, T::classType())); }
  std::vector<Ref<Asset>> loadAll();
  Ref<Asset> main() { return load("assets/resources/" + name); }
  Ref<Op<Ref<Asset>>> loadAsync(std::string_view name);
  Ref<Op<std::vector<Ref<Asset>>>> loadAllAsync();

  // Closes it. What was taken out stays usable, or is destroyed too.
  void release(bool withAssets);

 private:
  friend class AssetLibrary;
  struct Entry {
    std::string name;
    std::vector<Ref<Asset>> assets;  // once loaded
  };
  const Entry* entry(std::string_view name) const;
  const std::vector<Ref<Asset>>& assetsOf(Entry& entry);
  void open();

  std::vector<Entry> entries_;
  std::function<std::string(size_t)> read_;  // the bytes of an entry
  bool anyName_ = false;                     // a stand-in that has every sprite it is asked for
};

struct Bundles {
  // Done from the next frame on.
  Ref<Op<Ref<Bundle>>> open(const std::string& path, const std::string& name = "") const;
  Ref<Op<Ref<Bundle>>> fromBytes(std::string bytes) const;
};
inline Bundles bundles() { return {}; }

// The bytes of a file as the assets they hold; damage throws, with file and place where it has one.
std::vector<Ref<Asset>> readAssets(const std::string& file, std::string bytes);
std::string assetNameOf(std::string_view file);  // "btn" of "atlas/btn.png"

// The one extension of templates.
inline constexpr std::string_view kTemplateExt = ".prefab";

}  // namespace eng
