/*
 * Keeps the books on asset bundles: which are known, what each needs, how often it is lent and
 * when it may be unloaded. increase() counts a loan on the bundles it reaches, giveBack() takes
 * the same amounts off and queues in unused_ what has fallen to zero, and
 * DeleteZeroReferrencedAsset() has the loader delete the queue. They all work on the records in
 * catalogue_, so a mode or a preload mark set in one place steers the others. Initialize() has to
 * run before calls that reach for _assetLoader unchecked, such as SetExternalInfo() and
 * OnBeforeEnterScene().
 */
#include "assets/ObjectPool.h"

#include "assets/AssetLoader.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/system/preferences.h"
#include "kernel/format.h"
#include "kernel/formats/Zip.h"
#include "kernel/Method.h"
#include "kernel/text.h"

using Sweep = BundleRecord::Sweep;

DESCRIBE(ObjectPool)

void ObjectPool::made() {
  // Static fields, so entries left by an earlier pool would otherwise still be in them.
  for (Names* list : {&FOREVER_ASSETS, &externalInfoNew, &assetInExternalList, &loadedAssetInExternalList})
    list->clear();
  isDevado = SystemConfig::isOtherBrand();
  SCRIPTED_MADE();
}

// ---- Set-up

void ObjectPool::Initialize(const std::string& ip, const std::string& rootPath, const Ref<BundleMap>& assetBundleDict,
                            int32_t deleteAssetInterval, bool isReleaseMode) {
  SCRIPTED(Initialize, ip, rootPath, assetBundleDict, deleteAssetInterval, isReleaseMode);
  // Qualified, because the parameters hide the static fields of the same names.
  ObjectPool::ip = ip;
  ObjectPool::isReleaseMode = isReleaseMode;
  catalogue_.list(*assetBundleDict);
  // Marked by hand, so that knows() accepts this atlas even when assetBundleDict doesn't name it.
  catalogue_.at("devado2/atlas/cn/devadoatlas.json").listed = true;
  ASSET_ROOT_PATH = rootPath + "Resources/";
  // Must be asked before the folder is made. When it is true, SetExternalInfo() queues each bundle
  // it accepts without looking for the file.
  _isFirstInitial = ip.empty() && !eng::folderExists(ASSET_ROOT_PATH);
  if (_isFirstInitial) eng::makeFolders(ASSET_ROOT_PATH);
  _assetLoader = AssetLoader::Instance();
  SetDeleteAssetInterval(deleteAssetInterval);
}

void ObjectPool::SetDeleteAssetInterval(int32_t interval) {
  SCRIPTED(SetDeleteAssetInterval, interval);
  // An interval at or below the minimum is ignored, and the previous one stays.
  if (interval > AssetLoader::MIN_DELETE_ASSET_INTERVAL) AssetLoader::DELETE_ASSET_INTERVAL = interval;
}

void ObjectPool::RemoteURL(const std::string& url) {
  STATIC_SETTER(ObjectPool, RemoteURL, url);
  AssetLoader::RemoteURL = url;
}

// The map is kept for devadoAbDict() in either brand, but only the other brand lists variants from
// it. Names containing "atlas.json" are left out, so this call doesn't mark them as variants.
void ObjectPool::InitDevado(const Ref<BundleMap>& assetBundleDict) {
  SCRIPTED(InitDevado, assetBundleDict);
  devadoAbDict_ = assetBundleDict;
  if (!isDevado) return;
  BundleMap variants;
  for (auto& [name, needs] : *assetBundleDict)
    if (!contains(name, "atlas.json")) variants.entries.add(name, needs);
  catalogue_.list(variants, true);
}

void ObjectPool::SetFontAssetPath(const std::string& language) {
  SCRIPTED(SetFontAssetPath, language);
  // The filled-in text replaces the pattern itself, so the names below have to be read after this
  // loop.
  for (std::string* path :
       {&AssetLoader::FONT_YAHEI_UNICODE_PATH, &AssetLoader::FONT_YAHEI_PATH, &AssetLoader::ATLAS_PATH})
    *path = fmt(*path, language);
  // modeOf() consults FOREVER_ASSETS once per bundle and remembers the result, so these names must
  // be in the list before their mode is first asked. The search keeps a repeated call from adding
  // them twice.
  for (const std::string& name : {lower(AssetLoader::FONT_YAHEI_UNICODE_PATH), AssetLoader::FONT_YAHEI_PATH,
                                  std::string(AssetLoader::SHADER_PHYSICAL_PATH)})
    if (std::find(FOREVER_ASSETS.begin(), FOREVER_ASSETS.end(), name) == FOREVER_ASSETS.end())
      FOREVER_ASSETS.push_back(name);
}

// ---- Bundles that are downloaded

void ObjectPool::SetExternalInfo(const Ref<TextMap>& externalDict, const std::string& externalPath) {
  SCRIPTED(SetExternalInfo, externalDict, externalPath);
  externalInfo = make<TextMap>();
  for (auto& [name, path] : *externalDict) {
    const Text place = safeRelativePath(path);  // the map may come from the network, and files are written there
    // A path is refused when it leaves the asset folder, and also when only one of name and path
    // counts as holding scripts. A refused bundle is neither recorded nor queued, and
    // IsExternalAsset() doesn't know it.
    if (!place || AssetLoader::holdsScripts(name) != AssetLoader::holdsScripts(*place)) {
      eng::error(fmt("the bundle {0} can't be kept at \"{1}\": that is {2}", name, path,
                     place ? "no place for its kind" : "outside of the asset folder"));
      continue;
    }
    externalInfo->entries.set(name, *place);
    if (_isFirstInitial || !_assetLoader->IsFileExist(name)) assetInExternalList.push_back(name);
  }
  totalAssetsCount = int32_t(externalInfo->size());
}

void ObjectPool::SetExternalInfoNew(const Names& externals, const std::string& externalPath) {
  SCRIPTED(SetExternalInfoNew, externals, externalPath);
  count = eng::preferences().getInt("ExternalCount");
  externalInfoNew.clear();
  for (const std::string& name : externals) {
    // The size is the index of the current name, as each is pushed only after this test. With a
    // stored count of 3 and five names, the first three are passed over and those at 3 and 4 are
    // queued, unless the loader's check excludes them. The comparison copes with a signed count
    // against an unsigned size.
    if (std::cmp_greater_equal(externalInfoNew.size(), count) && !_assetLoader->IsContainsWhiteSpace(name))
      assetInExternalList.push_back(name);
    externalInfoNew.push_back(name);
  }
  totalAssetsCount = externalInfo ? int32_t(externalInfo->size()) : 0;
}

bool ObjectPool::IsExternalAsset(const std::string& name) {
  SCRIPTED(IsExternalAsset, name);
  return !isDevado && externalInfo && externalInfo->entries.has(name);
}
bool ObjectPool::HasExternalAsset() {
  SCRIPTED(HasExternalAsset);
  return !assetInExternalList.empty();
}

// ---- Names and dependencies

std::string ObjectPool::ConvertPathToAssetBundleName(const std::string& path) {
  SCRIPTED(ConvertPathToAssetBundleName, path);
  // The reference points into the cache, so filling in an empty entry stores the name for the next
  // call.
  std::string& name = dic_[path];
  if (name.empty()) name = lower(path);
  return name;
}

bool ObjectPool::isVariant(const BundleRecord& bundle) const { return isDevado && bundle.hasVariant; }
bool ObjectPool::knows(const BundleRecord& bundle) const {
  return bundle.listed || isVariant(bundle) || eng::assets().canMake(bundle.name);
}

bool ObjectPool::CheckAssetBundleExists(const std::string& name) {
  SCRIPTED(CheckAssetBundleExists, name);
  if (knows(catalogue_.at(name))) return true;
  eng::error("未找到该资源的打包信息：  " + name);
  return false;
}
bool ObjectPool::CheckDevadoAbExists(const std::string& name) {
  SCRIPTED(CheckDevadoAbExists, name);
  return isVariant(catalogue_.at(name));
}

static ObjectPool::Names namesOf(const std::vector<BundleRecord*>& bundles) {
  ObjectPool::Names names;
  for (const BundleRecord* bundle : bundles) names.push_back(bundle->name);
  return names;
}

ObjectPool::Names ObjectPool::GetDirectDependAssetPhysicalPathList(const std::string& name) {
  SCRIPTED(GetDirectDependAssetPhysicalPathList, name);
  return namesOf(catalogue_.at(name).needs);
}

// Walks the needs depth first with a stack of its own; they are pushed in reverse so that the
// first is visited first. Nothing marks visited bundles: if A needs B and C, and both need D, the
// result is B, D, C, D. For the same reason the walk ends only if the needs form no cycle.
ObjectPool::Names ObjectPool::GetAllDependencies(const std::string& name) {
  SCRIPTED(GetAllDependencies, name);
  std::vector<BundleRecord*> all, ahead{&catalogue_.at(name)};
  while (!ahead.empty()) {
    BundleRecord* one = ahead.back();
    ahead.back() = nullptr;
    ahead.pop_back();
    all.push_back(one);
    ahead.insert(ahead.end(), one->needs.rbegin(), one->needs.rend());
  }
  // The walk starts with the bundle itself, which is not one of its own dependencies.
  all.erase(all.begin());
  return namesOf(all);
}

ObjectPool::Names ObjectPool::GetDependAssetPhysicalPathList(const std::string& name) {
  SCRIPTED(GetDependAssetPhysicalPathList, name);
  Names all = GetAllDependencies(name);
  all.push_back(name);
  return all;
}

// ---- How long bundles stay

int32_t ObjectPool::modeOf(BundleRecord& bundle) {
  // Zero means that the mode is not decided yet. Once set, it no longer follows changes to
  // FOREVER_ASSETS.
  if (!bundle.mode) {
    const bool forever = contains(bundle.name, "shared/shared") || contains(bundle.name, "shared.folder") ||
                         std::find(FOREVER_ASSETS.begin(), FOREVER_ASSETS.end(), bundle.name) != FOREVER_ASSETS.end();
    bundle.mode = uint8_t(forever ? AssetMemoryMode::FOREVER : AssetMemoryMode::REFERENCE);
  }
  return bundle.mode;
}
int32_t ObjectPool::GetMemoryStrategy(const std::string& name) {
  SCRIPTED(GetMemoryStrategy, name);
  return modeOf(catalogue_.at(name));
}
int32_t ObjectPool::GetUnloadStrategy(const std::string& name) {
  SCRIPTED(GetUnloadStrategy, name);
  return modeOf(catalogue_.at(name)) & AssetMemoryMode::UNLOAD_STRATEGY_MASK;
}
void ObjectPool::ChangeMemoryStrategy(const std::string& name, int32_t mode) {
  SCRIPTED(ChangeMemoryStrategy, name, mode);
  // Only the low eight bits are kept, and a mode of 0 lets modeOf() decide afresh.
  catalogue_.at(name).mode = uint8_t(mode);
}
void ObjectPool::DontDestroy(const Names& paths) {
  SCRIPTED(DontDestroy, paths);
  for (const std::string& path : paths)
    for (auto& need : catalogue_.allOf(lent(path))) need.bundle->mode = AssetMemoryMode::FOREVER;
}

void ObjectPool::AddPreloadAsset(const Names& paths) {
  SCRIPTED(AddPreloadAsset, paths);
  for (const std::string& path : paths)
    for (auto& need : catalogue_.allOf(lent(path))) need.bundle->preloaded = true;
}
void ObjectPool::ClearPreloadAsset(const Names& paths) {
  SCRIPTED(ClearPreloadAsset, paths);
  // The mark is a flag, not a count: a bundle shared by two preloaded paths loses it when either
  // is cleared. Nothing is queued for the sweep here; that happens in giveBack().
  for (const std::string& path : paths)
    for (auto& need : catalogue_.allOf(lent(path))) need.bundle->preloaded = false;
}

// ---- References. Taking and giving back follow the same ways through the graph, so that the counts come out even.

void ObjectPool::increase(BundleRecord& bundle) {
  bundle.lent++;
  for (auto& [one, routes] : catalogue_.allOf(bundle)) {
    one->references += routes;
    one->counted = true;
    // The record still stands in unused_. Spared makes the sweep pass over it and keeps giveBack()
    // from queuing it a second time.
    if (one->sweep == Sweep::Due) one->sweep = Sweep::Spared;
  }
}

void ObjectPool::giveBack(BundleRecord& bundle, bool keepPreloaded) {
  if (!bundle.lent) {  // what it needs belongs to others
    if (modeOf(bundle) == AssetMemoryMode::ONCEONLY) deleteNow(bundle);
    return;
  }
  bundle.lent--;
  for (auto& [one, routes] : catalogue_.allOf(bundle)) {
    one->references = std::max<int64_t>(0, one->references - routes);
    // A bundle of this mode goes at once, even if other loans still count on it.
    if (modeOf(*one) == AssetMemoryMode::ONCEONLY) deleteNow(*one);
    // A preloaded bundle at zero leaves here with `counted` still true, which is how isInUse()
    // goes on protecting it.
    if (one->references || (keepPreloaded && one->preloaded)) continue;
    one->counted = false;
    if (modeOf(*one) != AssetMemoryMode::REFERENCE) continue;
    // Keep means not queued. A Spared record is in the list already and only turns Due again. With
    // two loans at routes of 2, references go from 4 to 2 on the first return, which changes
    // nothing here, and to 0 on the second, which queues the bundle.
    if (one->sweep == Sweep::Keep) unused_.push_back(one);
    one->sweep = Sweep::Due;
  }
}

// Goes by `counted` and not by the number, since a preloaded bundle may stand at zero references.
// In modes other than these two a bundle never counts as in use.
bool ObjectPool::isInUse(BundleRecord& bundle) {
  const int32_t mode = modeOf(bundle);
  return mode == AssetMemoryMode::FOREVER || (mode == AssetMemoryMode::REFERENCE && bundle.counted);
}

void ObjectPool::IncreaseAssetReference(const std::string& name) {
  SCRIPTED(IncreaseAssetReference, name);
  increase(catalogue_.at(name));
}
void ObjectPool::Release(const std::string& path) {
  SCRIPTED(Release, path);
  giveBack(lent(path), true);
}
// Unlike Release() it disregards the preload mark, and it sweeps everything queued so far, not
// just this path.
void ObjectPool::ReleaseImmediate(const std::string& path) {
  SCRIPTED(ReleaseImmediate, path);
  giveBack(lent(path), false);
  DeleteZeroReferrencedAsset();
}

void ObjectPool::deleteNow(BundleRecord& bundle) {
  if (bundle.loaded() && _assetLoader) _assetLoader->DeleteAssetImmediate(bundle.name);
}
void ObjectPool::DeleteZeroReferrencedAsset() {
  SCRIPTED(DeleteZeroReferrencedAsset);
  // The list is swapped out first, so a bundle queued during the deletions goes onto a fresh list
  // and doesn't disturb the loop.
  for (BundleRecord* bundle : std::exchange(unused_, {})) {
    // The state returns to Keep in any case, so that the record can be queued again later. Use is
    // asked once more because DontDestroy() may have changed the mode since the bundle was queued.
    if (std::exchange(bundle->sweep, Sweep::Keep) == Sweep::Due && !isInUse(*bundle)) deleteNow(*bundle);
  }
}
void ObjectPool::OnBeforeEnterScene() {
  SCRIPTED(OnBeforeEnterScene);
  DeleteZeroReferrencedAsset();
  _assetLoader->DeleteUnusedAsset();
}
void ObjectPool::RemovePresistWww(const std::string& path) {
  SCRIPTED(RemovePresistWww, path);
  _assetLoader->DeletePresistAssetBundle(ConvertPathToAssetBundleName(path));
}
bool ObjectPool::IsAssetInUse(const std::string& name) {
  SCRIPTED(IsAssetInUse, name);
  return isInUse(catalogue_.at(name));
}

// ---- Queries

float ObjectPool::GetLoadingProgress(const Names& paths) {
  SCRIPTED(GetLoadingProgress, paths);
  float progress = 0;
  for (const std::string& path : paths) {
    const Names all = GetDependAssetPhysicalPathList(path);
    const auto loaded = std::count_if(all.begin(), all.end(), [&](auto& name) { return catalogue_.at(name).loaded(); });
    // Each path weighs the same, however many bundles it needs. With 3 of 4 loaded for one path
    // and 0 of 1 for another, the result is 3/4/2 + 0 = 0.375. The list includes the bundle
    // itself, so its size is never zero; no paths at all give 0.
    progress += float(loaded) / float(all.size()) / float(paths.size());
  }
  return progress;
}

Ref<BundleMap> ObjectPool::devadoAbDict() {
  STATIC_GETTER(ObjectPool, devadoAbDict);
  return Instance()->devadoAbDict_;
}
Ref<Map<std::string, int32_t>> ObjectPool::assetReferenceCountDict() {
  STATIC_GETTER(ObjectPool, assetReferenceCountDict);
  auto counts = make<Map<std::string, int32_t>>();
  for (BundleRecord& bundle : Instance()->catalogue_.records)
    if (bundle.counted && Instance()->modeOf(bundle) == AssetMemoryMode::REFERENCE)
      counts->entries.add(bundle.name, int32_t(bundle.references));
  return counts;
}
ObjectPool::Names ObjectPool::GetAssetToDeletePhysicalPathSet() {
  SCRIPTED_STATIC(ObjectPool, GetAssetToDeletePhysicalPathSet);
  Names names;
  for (const BundleRecord* bundle : Instance()->unused_)
    if (bundle->sweep == Sweep::Due) names.push_back(bundle->name);
  return names;
}
void ObjectPool::LogReference() {
  SCRIPTED(LogReference);
  // Held in a variable, because the loop runs over the map behind the Ref and needs it alive to
  // the end.
  auto counts = assetReferenceCountDict();
  for (auto& [name, references] : *counts) eng::print(fmt("LogReferenceCount: {0}  {1}", name, references));
}
void ObjectPool::xxxx() { SCRIPTED(xxxx); }
