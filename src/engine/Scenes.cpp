/*
 * Loads and unloads scenes by mail: each call returns its operation at once, and the posted work
 * changes the stage, runs the callback list and then finishes the operation.
 */
#include "engine/Scenes.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "engine/templates/Template.h"

namespace eng {

Scenes& scenes() { return single<Scenes>(); }

static Ref<Scene> enter(const SceneAsset& source) {
  auto scene = make<Scene>();
  scene->name = source.name;
  // The scene is listed before its roots enter, so a search by name finds it by then.
  stage().scenes.push_back(scene);
  std::vector<Ref<Node>> roots;
  for (auto& root : source.roots) roots.push_back(copyTree(*root));
  for (auto& root : roots) stage().enter(*scene, root);
  return scene;
}

Ref<Op<Handle<Scene>>> Scenes::loadAdditive(const std::string& name) {
  auto op = make<Op<Handle<Scene>>>();
  post([op, name] {
    Ref<Scene> scene;
    if (auto source = assets().find<SceneAsset>(name)) {
      scene = enter(*source);
      scenes().loaded.run(scene.get(), SceneMode::Additive);
    } else
      error("the scene " + name + " can't be loaded: no open bundle has it");
    // Reached with an empty scene too, so those who wait go on. finish() posts again, so `loaded`
    // runs before the result is there.
    op->finish(scene);
  });
  return op;
}

Ref<Op<bool>> Scenes::unload(const std::string& name) {
  auto op = make<Op<bool>>();
  post([op, name] {
    // The Ref keeps the scene for the callbacks after the stage has let go of it.
    Ref<Scene> scene = scenes().find(name);
    if (scene) {
      stage().unload(*scene);
      scenes().unloaded.run(scene.get());
    }
    op->finish(bool(scene));
  });
  return op;
}

Scene* Scenes::find(std::string_view name) const {
  for (auto& scene : stage().scenes)
    if (scene->name == name && scene != &stage().startScene()) return scene.get();
  return nullptr;
}

}  // namespace eng
