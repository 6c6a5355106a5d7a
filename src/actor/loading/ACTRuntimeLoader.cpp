/*
 * Passes requests for assets and instances on to the shared ObjectPool after turning their paths
 * into its form. A single path is converted into a new string, a list in place. Releases hand the
 * path on as it stands.
 */
#include "actor/loading/ACTRuntimeLoader.h"

#include "actor/data/assetPaths.h"
#include "assets/ObjectPool.h"
#include "kernel/Method.h"

DESCRIBE(ACTRuntimeLoader)

std::string ACTRuntimeLoader::transformPath(const std::string& srcPath) const {
  SCRIPTED(transformPath, srcPath);
  return withoutProjectPrefix(srcPath);
}

const std::vector<std::string>& ACTRuntimeLoader::rewritten(const Paths& paths) const {
  // Overwrites the caller's own list, which holds the converted paths after the call. A list that
  // is passed in again is converted again.
  for (size_t i = 0; i < paths->size(); i++) (*paths)[i] = transformPath(std::string((*paths)[i]));
  // The reference points into the list and holds only as long as the list does.
  return paths->items;
}

void ACTRuntimeLoader::GetObject(const std::string& path, const ACT_VOID_OBJ& callback) {
  SCRIPTED(GetObject, path, callback);
  ObjectPool::Instance()->GetObject(transformPath(path), callback);
}

void ACTRuntimeLoader::GetObjects(const Paths& paths, const ACT_VOID_OBJS& callback) {
  SCRIPTED(GetObjects, paths, callback);
  ObjectPool::Instance()->GetObjects(rewritten(paths), callback);
}

void ACTRuntimeLoader::GetGameObject(const std::string& path, const OnInstance& callback) {
  SCRIPTED(GetGameObject, path, callback);
  // The callback may run before this returns, so a caller has to set up what it relies on
  // beforehand.
  ObjectPool::Instance()->instantiateAtOnceIfLoaded(transformPath(path), callback);
}

void ACTRuntimeLoader::GetGameObjects(const Paths& paths, const OnInstances& callback) {
  SCRIPTED(GetGameObjects, paths, callback);
  ObjectPool::Instance()->GetGameObjectsAsync(rewritten(paths), callback);
}

void ACTRuntimeLoader::GetAudioClip(const std::string& path, const ACT_VOID_AUDIO& callback) {
  SCRIPTED(GetAudioClip, path, callback);
  ObjectPool::Instance()->GetAudioClip(transformPath(path), callback);
}

void ACTRuntimeLoader::GetAudioClips(const Paths& paths, const ACT_VOID_AUDIOS& callback) {
  SCRIPTED(GetAudioClips, paths, callback);
  ObjectPool::Instance()->GetAudioClips(rewritten(paths), callback);
}

void ACTRuntimeLoader::PreloadAsset(const Paths& paths, const ACT_VOID& callback) {
  SCRIPTED(PreloadAsset, paths, callback);
  ObjectPool::Instance()->PreloadAsset(rewritten(paths), callback);
}

void ACTRuntimeLoader::ReleaseAsset(const std::string& path) {
  SCRIPTED(ReleaseAsset, path);
  // An empty path is skipped, so a list for ReleaseAssets may contain some.
  if (!path.empty()) ObjectPool::Instance()->Release(path);
}

void ACTRuntimeLoader::ReleaseAssets(const Paths& paths) {
  SCRIPTED(ReleaseAssets, paths);
  // Walks a copy, so the list may change during a release without upsetting the loop.
  for (const std::string& path : std::vector(paths->items)) ReleaseAsset(path);
}
