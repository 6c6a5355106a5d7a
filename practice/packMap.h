#pragma once
#include <filesystem>
#include <map>

#include "engine/Bundle.h"
#include "engine/files.h"
#include "engine/Template.h"
#include "engine/world/navigation.h"
#include "kernel/format.h"
#include "kernel/Zip.h"

// The bundle of a map: the files of its folder, whose scene has the folder's name, and the navigation mesh "NAME_ways"
// that is made from that scene.
inline std::string mapBundle(const std::string& folder) {
  const std::string name = folder.substr(folder.rfind('/') + 1);
  ZipWriter bundle;
  for (const std::string& path : eng::listFiles(folder, "*.*"))
    bundle.add(path.substr(folder.size() + 1), eng::readFile(path));
  const Ref<eng::Bundle> files = eng::Bundle::read(folder);
  const auto scene = files->load<eng::SceneAsset>(name);
  if (!scene) throw Error("the map " + folder + " has no scene that can be read");
  bundle.add(name + "_ways.nav", eng::bakeNavMesh(scene->roots));
  files->release(true);
  return bundle.finish();
}

// All maps of a content folder, by their names below "RuntimeResource".
inline std::map<std::string, std::string> mapBundles(const std::string& content) {
  std::map<std::string, std::string> bundles;
  if (!eng::folderExists(content + "/maps")) return bundles;
  for (const auto& folder : std::filesystem::directory_iterator(content + "/maps"))
    bundles[fmt("Resources/scenes/{0}/{0}.unity3d", folder.path().filename().string())] = mapBundle(folder.path());
  return bundles;
}
