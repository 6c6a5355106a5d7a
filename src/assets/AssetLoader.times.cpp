/*
 * Collects figures about bundle sizes and load times in the loader's own fields and turns them
 * into text. The callers measure and count; RecordLoadProfiler only stores their figures, and
 * WriteFile makes one report of all that is stored.
 */
#include "assets/AssetLoader.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/sort.h"

// ---- Numbers for developers: how large bundles are, and how long objects take to load.

void AssetLoader::AddFirstPkgDict(const std::string& physicalPath, const std::string& url) {
  SCRIPTED(AddFirstPkgDict, physicalPath, url);
  if (!firstPkgDict) firstPkgDict = make<TextMap>();
  const int64_t length = eng::fileSize(url);
  // The total runs on: starting from nothing, files of 2048 and 1024 bytes give totalSize=2 kb for
  // the first and 3 kb for the second.
  fileLengthTotal += length;
  if (!firstPkgDict->entries.has(physicalPath))
    firstPkgDict->entries.add(physicalPath,
                              fmt("fileSize={0} ,totalSize={1}", GetFileSize(length), GetFileSize(fileLengthTotal)));
}

// Exactly 1048576 bytes still come out as 1024 kb, while 1572864 bytes give 1.5 mb.
std::string AssetLoader::GetFileSize(int64_t length) {
  SCRIPTED(GetFileSize, length);
  return length > 1048576 ? fmt("{0:0.##} mb", double(length) / 1048576) : fmt("{0:0.##} kb", double(length) / 1024);
}

void AssetLoader::RecordLoadProfiler(eng::Node* go, int32_t componentCount, int32_t gameObjectCount, float time) {
  SCRIPTED(RecordLoadProfiler, go, componentCount, gameObjectCount, time);
  profilers.push_back({go, componentCount, gameObjectCount, time});
}

int32_t AssetLoader::ComputeComponentCount(eng::Node* node) {
  SCRIPTED_STATIC(AssetLoader, ComputeComponentCount, node);
  size_t components = 0;
  node->each([&](eng::Node& one) { components += one.components().size(); });
  return int32_t(components);
}
int32_t AssetLoader::GetChildObjectCount(eng::Node* node) {
  SCRIPTED_STATIC(AssetLoader, GetChildObjectCount, node);
  // Starts at -1 because the walk visits the node itself, too: one with two children gives 2, one
  // alone 0.
  int32_t nodes = -1;
  node->each([&](eng::Node&) { nodes++; });
  return nodes;
}
int32_t AssetLoader::ComputeGameObjectCount(eng::Node* node) {
  SCRIPTED_STATIC(AssetLoader, ComputeGameObjectCount, node);
  return GetChildObjectCount(node);
}

void AssetLoader::WriteFile() {
  SCRIPTED(WriteFile);
  eng::error(fmt("profilers count{0}", profilers.size()));
  // Slowest first; equal times keep the order in which they were recorded. This sorts the stored
  // list itself, not a copy.
  sortStable(profilers, [](auto& a, auto& b) { return a.time > b.time ? -1 : a.time < b.time; });
  constexpr auto kLine = "{0,-45}{1,-20}{2,-20}{3,-20}\n";
  std::string report = fmt(kLine, "Object", "Component Count", "Object Count", "Load Time");
  for (auto& one : profilers)
    report += fmt(kLine, one.go ? one.go->name : "", one.componentCount, one.gameObjectCount, one.time);
  eng::replaceFile(eng::writableDir() + "/LoadAssetProfiler1_LoadAsyc.txt", report);
}
