/*
 * Answers actor asset requests from the engine's built-in resources and runs the callback before
 * the request returns. Single and list requests share three helpers, which turn a path into an
 * asset, a spawned node or a sound clip. Nothing is kept between calls, so a preload reports
 * completion at once and the releases have nothing to give back.
 */
#include "actor/loading/ACTSimpleLoader.h"

#include "actor/data/assetPaths.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/templates/Template.h"
#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(IACTAssetLoader, ACTSimpleLoader)

namespace {

// Slashes are turned first, so that a path written with backslashes can still match the prefix.
// The extension goes last: "Actor\hero.prefab" becomes "Actor/hero.prefab" and is loaded as
// "Actor/hero". Without a dot, rfind gives npos and the whole name is kept.
Ref<eng::Asset> builtInAsset(const std::string& path) {
  std::string name = replace(path, "\\", "/");
  if (name.starts_with(kProjectPrefix)) name = withoutProjectPrefix(name);
  return eng::resources().load(name.substr(0, name.rfind('.')));
}

Handle<eng::Node> builtInInstance(const std::string& path) {
  const auto model = cast<eng::Template>(builtInAsset(path));
  // Only a template can be spawned; when the cast yields none, so does this.
  return model ? eng::spawn(model) : nullptr;
}

Ref<eng::SoundClip> builtInClip(const std::string& path) { return cast<eng::SoundClip>(builtInAsset(path)); }

template<class T> std::vector<T> loadEach(const IACTAssetLoader::Paths& paths, T (*load)(const std::string&)) {
  std::vector<T> all;
  // Goes over a copy, so a change to the shared list during a load can't upset the loop. Each path
  // gives one entry in the same place, none included, so callers can match results to paths by
  // index.
  for (const std::string& path : std::vector(paths->items)) all.push_back(load(path));
  return all;
}

}  // namespace

void ACTSimpleLoader::GetObject(const std::string& path, const ACT_VOID_OBJ& callback) {
  SCRIPTED(GetObject, path, callback);
  callback.callIfAlive(builtInAsset(path));
}

void ACTSimpleLoader::GetObjects(const Paths& paths, const ACT_VOID_OBJS& callback) {
  SCRIPTED(GetObjects, paths, callback);
  callback.callIfAlive(loadEach(paths, builtInAsset));
}

void ACTSimpleLoader::GetGameObject(const std::string& path, const OnInstance& callback) {
  SCRIPTED(GetGameObject, path, callback);
  callback.callIfAlive(builtInInstance(path).get());
}

void ACTSimpleLoader::GetGameObjects(const Paths& paths, const OnInstances& callback) {
  SCRIPTED(GetGameObjects, paths, callback);
  callback.callIfAlive(loadEach(paths, builtInInstance));
}

void ACTSimpleLoader::GetAudioClip(const std::string& path, const ACT_VOID_AUDIO& callback) {
  SCRIPTED(GetAudioClip, path, callback);
  callback.callIfAlive(builtInClip(path));
}

void ACTSimpleLoader::GetAudioClips(const Paths& paths, const ACT_VOID_AUDIOS& callback) {
  SCRIPTED(GetAudioClips, paths, callback);
  callback.callIfAlive(loadEach(paths, builtInClip));
}

void ACTSimpleLoader::PreloadAsset(const Paths& paths, const ACT_VOID& callback) {
  SCRIPTED(PreloadAsset, paths, callback);
  callback.callIfAlive();
}

void ACTSimpleLoader::ReleaseAsset(const std::string& path) { SCRIPTED(ReleaseAsset, path); }

void ACTSimpleLoader::ReleaseAssets(const Paths& paths) { SCRIPTED(ReleaseAssets, paths); }
