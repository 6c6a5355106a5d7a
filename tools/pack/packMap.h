#pragma once
#include <filesystem>
#include <map>

#include "engine/assets/Bundle.h"
#include "engine/layers.h"
#include "engine/system/files.h"
#include "engine/templates/Template.h"
#include "engine/world/Collider.h"
#include "engine/world/navigation.h"
#include "kernel/format.h"
#include "kernel/formats/Zip.h"

inline Ref<eng::SceneAsset> sceneOfMap(eng::Bundle& files, const std::string& folder) {
  const auto scene = files.load<eng::SceneAsset>(folder.substr(folder.rfind('/') + 1));
  if (!scene) throw Error("the map " + folder + " has no scene that can be read");
  return scene;
}

// The bundle of a map: the files of its folder, whose scene has the folder's name, and the navigation mesh "NAME_ways"
// that is made from that scene.
inline std::string mapBundle(const std::string& folder) {
  const std::string name = folder.substr(folder.rfind('/') + 1);
  ZipWriter bundle;
  for (const std::string& path : eng::listFiles(folder, "*.*"))
    bundle.add(path.substr(folder.size() + 1), eng::readFile(path));
  const Ref<eng::Bundle> files = eng::Bundle::read(folder);
  bundle.add(name + "_ways.nav", eng::bakeNavMesh(sceneOfMap(*files, folder)->roots));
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

// The walkability grid of a map, in cells of a metre from the origin to the far corner of its ground: two 16-bit sizes,
// then a byte for each cell, z running fastest. A cell is a wall (2) where a box of the layer Wall reaches into it.
inline std::string blockMap(const std::string& folder) {
  const Ref<eng::Bundle> files = eng::Bundle::read(folder);
  Vec2 size;
  std::vector<Rect> walls;
  for (const Ref<eng::Node>& root : sceneOfMap(*files, folder)->roots)
    for (const eng::BoxCollider* box : root->below<eng::BoxCollider>(true)) {
      const Vec3 low = box->bounds().min(), high = box->bounds().max();
      if (box->node().layer == eng::layerOf("Wall")) walls.emplace_back(low.x, low.z, high.x - low.x, high.z - low.z);
      if (box->node().layer == eng::layerOf("Terrain")) size = {std::max(size.x, high.x), std::max(size.y, high.z)};
    }
  files->release(true);

  const uint16_t cells[] = {roundEven<uint16_t>(size.x), roundEven<uint16_t>(size.y)};
  std::string grid(reinterpret_cast<const char*>(cells), sizeof cells);
  for (int x = 0; x < cells[0]; x++)
    for (int z = 0; z < cells[1]; z++)
      grid += std::ranges::any_of(walls, [&](Rect wall) { return wall.overlaps(Rect(x, z, 1, 1)); }) ? '\2' : '\0';
  return grid;
}
