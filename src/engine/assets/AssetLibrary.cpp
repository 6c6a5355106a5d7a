/*
 * Answers requests for assets by name from two indexes: open_ leads to the bundles that could load
 * a name, living_ to what is loaded already. Bundles enter and leave the first through opened()
 * and closed() and report their assets through loaded(). Built-in assets and template texts have
 * searches of their own, and import() marks what the import step adds to a tree.
 */
#include "engine/assets/AssetLibrary.h"

#include <unordered_set>

#include "engine/assets/Bundle.h"
#include "engine/assets/Skin.h"
#include "engine/assets/standIns.h"
#include "engine/Engine.h"
#include "engine/Stage.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/world/figures.h"
#include "kernel/Error.h"

namespace eng {

AssetLibrary& assets() { return single<AssetLibrary>(); }

static bool makesMissing() { return engine().options.content != "strict"; }

Ref<Asset> AssetLibrary::findStored(const Type& kind, const std::string& name) {
  for (auto [at, end] = living_.equal_range(name); at != end; ++at)
    if (at->second && at->second->type().is(kind)) return at->second.get();
  // The copies also keep each bundle alive while the loop runs.
  std::vector<Ref<Bundle>> having;  // loading may open and close others
  for (auto [at, end] = open_.equal_range(name); at != end; ++at) having.push_back(at->second);
  for (auto& bundle : having)
    if (auto asset = bundle->load(name, kind)) return asset;
  const Ref<Asset> builtIn = builtInWorldAsset(kind, name);
  if (builtIn) loaded(builtIn);
  return builtIn ? builtIn : skin().find(kind, name);
}

std::vector<Ref<Asset>> AssetLibrary::living(const Type& kind) const {
  std::vector<Ref<Asset>> all;
  for (const auto& [name, asset] : living_)
    if (asset && asset->type().is(kind)) all.push_back(asset.get());
  return all;
}

Ref<Asset> AssetLibrary::find(const Type& kind, const std::string& name) {
  auto asset = findStored(kind, name);
  if (asset || !makesMissing()) return asset;
  asset = makeStandIn(kind, name);
  if (asset) loaded(asset);
  return asset;
}

bool AssetLibrary::canMake(std::string_view bundleName) const {
  return makesMissing() && standInFor(bundleName) != StandIn::None;
}

// Packaged files win over compiled-in text. For "ui/btn" the folder is builtin/ui and the pattern
// "btn.*". A result is kept until it is gone, then read anew.
Ref<Asset> AssetLibrary::load(const std::string& name) {
  auto& asset = builtIn_[name];
  if (asset && !asset->gone()) return asset;
  std::string path = joinPath(packagedDir() + "/builtin", name);
  size_t slash = path.rfind('/');
  auto files = listFiles(path.substr(0, slash), path.substr(slash + 1) + ".*");
  try {
    auto text = files.empty() ? builtInText(name) : readFile(files[0]);
    if (text) asset = readAssets(files.empty() ? name : files[0], std::move(*text)).back();
  } catch (const Error& e) {
    error(e.message());
  }
  return asset;
}

std::optional<std::string> AssetLibrary::templateText(const std::string& path) {
  // open_ knows only the bare name, "shop" for "ui/shop.prefab", so the full path is compared with
  // the bundle's name. With a single entry, read_(0) is that file's text.
  auto [at, end] = open_.equal_range(assetNameOf(path));
  for (; at != end; ++at) {
    Bundle& bundle = *at->second;
    if (bundle.name == path && bundle.read_ && bundle.entries_.size() == 1) return bundle.read_(0);
  }
  if (auto text = readFileIfAny(joinPath(packagedDir() + "/Resources", path))) return text;
  return builtInText(path);
}

void AssetLibrary::import(Node& root) {
  if (!importStep) return;
  std::unordered_set<const Object*> before;
  root.each([&](Node& n) {
    before.insert(&n);
    for (auto& c : n.components()) before.insert(c.get());
  });
  try {
    importStep(root);
  } catch (...) {
    printCurrentError("the import of " + root.name);
  }
  // Runs after a failed step too, so that what it had added by then is still marked as implied.
  root.each([&](Node& n) {
    n.implied = !before.contains(&n);
    for (auto& c : n.components()) c->implied = !before.contains(c.get());
  });
}

void AssetLibrary::opened(Bundle& bundle) {
  for (auto& entry : bundle.entries_) open_.emplace(assetNameOf(entry.name), &bundle);
}

// Takes out one row per entry, as opened() put in. A bundle that was never opened, or is closed
// already, finds no row and changes nothing.
void AssetLibrary::closed(Bundle& bundle) {
  for (auto& entry : bundle.entries_) {
    auto [at, end] = open_.equal_range(assetNameOf(entry.name));
    while (at != end && at->second != &bundle) ++at;
    if (at != end) open_.erase(at);
  }
}

void AssetLibrary::loaded(const Ref<Asset>& asset) {
  // Rows whose asset has gone are swept out here, or each reload would leave one behind.
  for (auto [at, end] = living_.equal_range(asset->name); at != end;)
    at = at->second ? std::next(at) : living_.erase(at);
  living_.emplace(asset->name, asset);
}

}  // namespace eng
