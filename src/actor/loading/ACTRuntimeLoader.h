/*
 * Declares the loader that answers the actor system's asset requests from the game's pool, one
 * path or a whole list at a time. ACTSystemAdapter makes one on first demand and hands out that
 * same one afterwards.
 */
#pragma once
#include "actor/loading/IACTAssetLoader.h"

// Serves the actor system from the game's asset pool. Paths to release are in the pool's form already.
class ACTRuntimeLoader : public IACTAssetLoader {
  CLASS(ACTRuntimeLoader, IACTAssetLoader);
  void GetObject(const std::string& path, const ACT_VOID_OBJ& callback) override;
  void GetObjects(const Paths& paths, const ACT_VOID_OBJS& callback) override;
  void GetGameObject(const std::string& path, const OnInstance& callback) override;
  void GetGameObjects(const Paths& paths, const OnInstances& callback) override;
  void GetAudioClip(const std::string& path, const ACT_VOID_AUDIO& callback) override;
  void GetAudioClips(const Paths& paths, const ACT_VOID_AUDIOS& callback) override;
  void PreloadAsset(const Paths& paths, const ACT_VOID& callback) override;
  void ReleaseAsset(const std::string& path) override;
  void ReleaseAssets(const Paths& paths) override;
  std::string transformPath(const std::string& srcPath) const;

 private:
  // Returns a reference, so the list it names must outlive the call; a list local to the function
  // would not.
  const std::vector<std::string>& rewritten(const Paths& paths) const;
};
