/*
 * Brings bundles into memory, a limited number at a time, and calls back whoever asked once all
 * the bundles of a request are there. Requests put bundle records into a queue and themselves into
 * a waiting list. Each late pass first starts loads, then answers finished requests, then lets the
 * background fetch a file. A load is a coroutine that downloads the file if it must, opens it from
 * disk and marks the record; the record's way and onlyStore tell the other methods what is going
 * on with it.
 */
#include "assets/AssetLoader.h"

#include "assets/ObjectPool.h"
#include "engine/Engine.h"
#include "engine/system/application.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(AssetLoader)

AssetLoader* AssetLoader::Instance() {
  auto& instance = eng::single<Handle<AssetLoader>>();
  // The handle turns empty when the component is destroyed, and the next call then builds a new
  // one.
  if (!instance) {
    eng::Node* proxy = eng::create("_ObjectPoolProxy");
    proxy->keep();
    instance = proxy->add<AssetLoader>();
  }
  return instance.get();
}

void AssetLoader::made() {
  _objectPool = ObjectPool::Instance();
  AssetLoadedCountSet = make<Counts>();
  luaAssetDict = make<TextMap>();
  luaAssetSet.clear();
  devadoXmlConfig.clear();
  loadExternalAction = nullptr;
  InitialDevadoData();
  SCRIPTED_MADE();
}

void AssetLoader::late() {
  // Each call starts at most one load, so this many calls can fill all the free places in one
  // pass.
  for (int32_t i = 0; i < COCURRENT_LOADING_COUNT; i++) DaemonLoadAsset();
  DaemonHandleAssetLoaded();
  DaemonPreLoadAsset();  // last: its listeners may throw
}

BundleRecord& AssetLoader::record(const std::string& name) const { return _objectPool->catalogue_.at(name); }

// ---- The queue. A bundle is idle, queued, or loading; only idle ones that aren't in memory are queued.

void AssetLoader::enqueue(BundleRecord& bundle, bool parse) {
  if (parse) bundle.onlyStore = false;  // whoever waits for it wins over the background
  // The flag above is cleared before this return on purpose: a bundle already queued or loading
  // for the disk only will then be parsed when it arrives.
  if (bundle.loaded() || bundle.way != BundleRecord::Idle) return;
  bundle.onlyStore = !parse;
  bundle.way = BundleRecord::Queued;
  queue_.push_back(&bundle);
}

void AssetLoader::EnqueueAssetPhysicalPath(const std::string& physicalPath, bool parseWhenLoaded) {
  SCRIPTED(EnqueueAssetPhysicalPath, physicalPath, parseWhenLoaded);
  enqueue(record(physicalPath), parseWhenLoaded);
}
void AssetLoader::EnqueueAssetPhysicalPath2(const Names& physicalPathList, bool parseWhenLoaded) {
  SCRIPTED(EnqueueAssetPhysicalPath2, physicalPathList, parseWhenLoaded);
  for (const std::string& name : physicalPathList) EnqueueAssetPhysicalPath(name, parseWhenLoaded);
}

void AssetLoader::LoadAssetList(const Names& physicalPathList, Callback<void()> callback, bool parseWhenLoaded) {
  SCRIPTED(LoadAssetList, physicalPathList, callback, parseWhenLoaded);
  AssetLoadedCallbackWrapper waiting{{}, std::move(callback)};
  waiting.bundles.reserve(physicalPathList.size());
  for (const std::string& name : physicalPathList) {
    waiting.bundles.push_back(&record(name));
    enqueue(*waiting.bundles.back(), parseWhenLoaded);
  }
  // Without parsing there is no entry in the list, so the callback is dropped. An empty list of
  // names has nothing to wait for and is answered in the next pass.
  if (parseWhenLoaded) _assetLoadedCallbackList.push_back(std::move(waiting));
}

BundleRecord* AssetLoader::takeNext() {
  // While a host fails, half of the places stay free for what is on this device.
  const bool canDownload = _loadingCount < COCURRENT_LOADING_COUNT / 2 &&
                           eng::reachability() != eng::Reachability::NotReachable &&
                           eng::frameRealTimeD() >= _downloadAgainAt;
  // Failed downloads go first when they may; otherwise they stay where they are and the ordinary
  // queue is served. With 8 places, a retry starts only while fewer than 4 are taken.
  auto& queue = !reload_.empty() && canDownload ? reload_ : queue_;
  if (queue.empty()) return nullptr;
  BundleRecord* next = queue.front();
  queue.pop_front();
  return next;
}

void AssetLoader::DaemonLoadAsset() {
  if (_loadingCount >= COCURRENT_LOADING_COUNT) return;
  BundleRecord* next = takeNext();
  if (!next || next->way == BundleRecord::Loading) return;
  // Back to idle before the test: a bundle that got into memory meanwhile is skipped here, and if
  // it stayed marked as queued, enqueue would turn it away from then on.
  next->way = BundleRecord::Idle;
  if (!next->name.empty() && !next->loaded()) run(LoadFromFile(*next));
}

// A load on its way. However it ends, its place is free for the next one, and nobody waits for what will not come.
struct AssetLoader::Flight {
  AssetLoader& loader;
  BundleRecord& bundle;
  Flight(AssetLoader& loader, BundleRecord& bundle) : loader(loader), bundle(bundle) {
    loader._loadingCount++;
    bundle.way = BundleRecord::Loading;
  }
  // Runs at every exit of LoadFromFile, early ones included. LoadError marks a bundle as queued
  // again, and its requests then keep waiting. A bundle fetched only for the disk is not in memory
  // either and passes through giveUp, which lets the background go on.
  ~Flight() {
    loader._loadingCount--;
    if (bundle.way != BundleRecord::Loading) return;  // it is tried again
    bundle.way = BundleRecord::Idle;
    if (!bundle.loaded()) loader.giveUp(bundle);
  }
};

// A file that is not on this device is downloaded and stored first, then opened from disk like any
// other. The early exits leave the outcome to the Flight: either a retry was queued, or the bundle
// is given up.
eng::Routine AssetLoader::LoadFromFile(BundleRecord& bundle) {
  Flight flight(*this, bundle);
  std::string path = GetAssetUrl(bundle.name);
  if (!IsExternalFile(bundle.name)) {
    path = CheckCDNHost(path, bundle.name);
    eng::WebOptions options;
    SetUnityWebRequestParams(options);
    if (!mayDownload(bundle.name, path, options)) co_return;
    Ref<eng::WebRequest> request = eng::web().get(path, options);
    co_await request;
    if (request->failed() || request->code != 200) {
      downloadFailed(bundle, path, *request);
      co_return;
    }
    if (!store(bundle, request->body)) co_return;
    // Asked again because the stored file now exists and is preferred to the remote address.
    path = GetAssetUrl(bundle.name);
  }
  Ref<eng::Op<Ref<eng::Bundle>>> opening = eng::bundles().open(path, bundle.name);
  co_await opening;
  // Only a stored download is deleted and fetched anew. If a file from elsewhere does not open,
  // the null bundle goes on to CheckWWWResult.
  if (!opening->result() && path == storedPath(bundle.name)) {
    dropDamaged(bundle, path);
    co_return;
  }
  CheckWWWResult(bundle.name, opening->result(), path);
  AddToAssetLoadedCountSet(bundle.name);
}

// Its requests go on without it. The next one that names it tries anew.
void AssetLoader::giveUp(BundleRecord& bundle) {
  // A request is complete without the bundles taken from it: if it waits for a and b, and b is
  // given up, its callback runs once a is loaded.
  for (auto& waiting : _assetLoadedCallbackList) std::erase(waiting.bundles, &bundle);
  if (_loadExternalAssetName == bundle.name) _loadExternalAssetName.clear();
}

// ---- The requests

static std::string listed(const std::vector<BundleRecord*>& bundles) {
  std::vector<std::string> names;
  for (const BundleRecord* bundle : bundles) names.push_back(bundle->name);
  return join(names, ",");
}

// What the callbacks ask for is answered in the same pass. Some would ask for ever, such as two panels that open each
// other: after some rounds the rest waits for the next frame.
void AssetLoader::DaemonHandleAssetLoaded() {
  const auto answerIfLoaded = [this](AssetLoadedCallbackWrapper& waiting) {
    bool allLoaded = true;
    for (BundleRecord* bundle : waiting.bundles)
      if (!bundle->loaded()) {
        allLoaded = false;
        enqueue(*bundle, true);  // a sweep may have deleted it meanwhile
      }
    // The mark is set only when everything is loaded, and before the call, so a callback that
    // throws is not called a second time. A request with a dead callback is marked too and leaves
    // the list.
    if (!allLoaded || std::exchange(waiting.isInvoked, true) || waiting.callback.dead()) return;
    try {
      waiting.callback();
    } catch (...) {
      eng::error(describeCurrentError() + ",physicalPathList = [" + listed(waiting.bundles) + "]");
    }
  };

  constexpr int kMostRounds = 10;
  auto& all = _assetLoadedCallbackList;
  size_t next = 0;
  // The end of a round is fixed before it starts, and what its callbacks add forms the next round.
  // With 3 requests waiting and one new one from their callbacks, the first round answers 0 to 2
  // and the second answers 3.
  for (int round = 0; round <= kMostRounds && next < all.size(); round++)
    for (const size_t roundEnd = all.size(); next < roundEnd; next++) answerIfLoaded(all[next]);
  if (next < all.size())
    eng::error("Loaded files ask for more without end; the next frame goes on with " + listed(all[next].bundles));
  // Removed only after the rounds, because they go through the list by index.
  std::erase_if(all, [](auto& waiting) { return waiting.isInvoked; });
}

bool AssetLoader::IsPhysicalPathListLoaded(const Names& physicalPathList, bool parseWhenLoaded) {
  SCRIPTED(IsPhysicalPathListLoaded, physicalPathList, parseWhenLoaded);
  return std::all_of(physicalPathList.begin(), physicalPathList.end(), [&](const std::string& name) {
    // Without parsing, a file on disk is enough; the bundle need not be in memory. An empty list
    // counts as loaded.
    return parseWhenLoaded ? record(name).loaded() : IsFileExist(name);
  });
}

eng::RoutineHandle AssetLoader::CreateWaitForLoadingAssetCoroutine() { return run(WaitForLoadingAsset()); }
eng::Routine AssetLoader::WaitForLoadingAsset() {
  // Waits ten seconds of real time at most, then reports what is missing instead of blocking its
  // caller for good.
  const double until = eng::frameRealTimeD() + 10;
  while (!_assetLoadedCallbackList.empty() && eng::frameRealTimeD() <= until) co_await eng::nextFrame();
  if (!_assetLoadedCallbackList.empty()) PrintAssetLoadedCallbackList();
}

void AssetLoader::PrintAssetLoadedCallbackList() {
  SCRIPTED(PrintAssetLoadedCallbackList);
  std::string text = "remain resources: \n";
  for (auto& waiting : _assetLoadedCallbackList)
    for (const BundleRecord* bundle : waiting.bundles)
      if (!bundle->loaded()) text += bundle->name + " x/n";
  eng::error(text);
}

void AssetLoader::WaitForOneFrame(Callback<void()> callback) {
  SCRIPTED(WaitForOneFrame, callback);
  run(waitOneFrame(std::move(callback)));
}
eng::Routine AssetLoader::waitOneFrame(Callback<void()> callback) {
  co_await eng::nextFrame();
  callback.callIfAlive();
}

// ---- A bundle has arrived

void AssetLoader::CheckWWWResult(const std::string& physicalPath, const Ref<eng::Bundle>& bundle,
                                 const std::string& path) {
  SCRIPTED(CheckWWWResult, physicalPath, bundle, path);
  BundleRecord& arrived = record(physicalPath);
  // A bundle fetched for the disk only is closed again and not marked as open. Resetting the flag
  // lets the next request start afresh.
  if (std::exchange(arrived.onlyStore, false)) {
    if (bundle) bundle->release(true);
    return;
  }
  ParseLoadedAssetBundle(physicalPath, bundle);
  CheckUnloadStrategy(physicalPath, bundle);
}
void AssetLoader::CheckWWWResult2(const std::string& physicalPath, const Ref<eng::WebRequest>& request,
                                  const std::string& path) {
  SCRIPTED(CheckWWWResult2, physicalPath, request, path);
  // This has to be decided before CheckWWWResult, which resets the flag that ParseWhenLoaded
  // reads. An empty RemoteURL is ruled out first, since every path contains an empty string.
  if (!ParseWhenLoaded(physicalPath) || (!RemoteURL.empty() && contains(path, RemoteURL)))
    SaveToExternal(physicalPath, request->body);
  CheckWWWResult(physicalPath, eng::Bundle::fromBytes(request->body, physicalPath), path);
}
void AssetLoader::CheckUnloadStrategy(const std::string& physicalPath, const Ref<eng::Bundle>& bundle) {
  SCRIPTED(CheckUnloadStrategy, physicalPath, bundle);
  if (bundle && _objectPool->GetUnloadStrategy(physicalPath)) assetbundleList.push_back(bundle);
}

void AssetLoader::ParseLoadedAssetBundle(const std::string& physicalPath, const Ref<eng::Bundle>& assetBundle) {
  SCRIPTED(ParseLoadedAssetBundle, physicalPath, assetBundle);
  BundleRecord& arrived = record(physicalPath);
  // On a second arrival the first bundle stays in the record.
  if (arrived.open) {
    eng::error("重复下载资源:" + physicalPath);
  } else {
    arrived.open = true;
    arrived.bundle = assetBundle;
  }
  if (!assetBundle) return;
  if (std::find(luaAssetSet.begin(), luaAssetSet.end(), physicalPath) != luaAssetSet.end()) {
    const Names names = assetBundle->names();
    if (ObjectPool::isDevado && contains(assetBundle->name, "confdevado"))
      devadoXmlConfig.insert(devadoXmlConfig.end(), names.begin(), names.end());
    for (const std::string& name : names) {
      // Scripts are looked up by bare file name: "a/b/foo.lua" becomes "foo.lua", and a name
      // without a slash stays whole, as npos + 1 is 0. If two bundles list the same file name, the
      // one parsed first keeps it.
      std::string file = name.substr(name.rfind('/') + 1);
      if (!luaAssetDict->entries.has(file)) luaAssetDict->entries.add(std::move(file), physicalPath);
    }
  }
  if (physicalPath == SHADER_PHYSICAL_PATH && arrived.objects.empty()) {
    // There is nothing to warm up: a shader of the engine is a name for a program that the window has compiled already.
    const Names names = assetBundle->names();
    // Only shaders whose own name is not among the bundle's names are added here, under that own
    // name.
    for (auto& asset : assetBundle->loadAll())
      if (cast<eng::Shader>(asset) && std::find(names.begin(), names.end(), asset->name) == names.end())
        arrived.objects.set(asset->name, asset);
  }
}

// ---- Queries

bool AssetLoader::ParseWhenLoaded(const std::string& physicalPath) {
  SCRIPTED(ParseWhenLoaded, physicalPath);
  return !record(physicalPath).onlyStore;
}
bool AssetLoader::IsActiveAsset(const std::string& physicalPath) {
  SCRIPTED(IsActiveAsset, physicalPath);
  return record(physicalPath).open;
}
bool AssetLoader::IsLoadedAsset(const std::string& physicalPath) {
  SCRIPTED(IsLoadedAsset, physicalPath);
  return record(physicalPath).open;
}
int32_t AssetLoader::GetLoadingAssetCount() {
  SCRIPTED(GetLoadingAssetCount);
  // Counts the loads under way, not the bundles that still wait in a queue.
  return _loadingCount;
}
bool AssetLoader::isBusy() {
  GETTER(isBusy);
  return _loadingCount > 0;
}
void AssetLoader::AddToAssetLoadedCountSet(const std::string& path) {
  SCRIPTED(AddToAssetLoadedCountSet, path);
  AssetLoadedCountSet->entries.getOrAdd(path)++;
}
void AssetLoader::InitialDevadoData() { SCRIPTED(InitialDevadoData); }
Bytes AssetLoader::GetPresistAssetData(const std::string& physicalPath) {
  SCRIPTED(GetPresistAssetData, physicalPath);
  return {};
}
