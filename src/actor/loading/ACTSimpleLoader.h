#pragma once
#include "actor/loading/IACTAssetLoader.h"

// Serves from the engine's built-in resources, always inside the call. It is in use until the game sets its own loader.
class ACTSimpleLoader : public IACTAssetLoader {
  CLASS(ACTSimpleLoader, IACTAssetLoader);
  void GetObject(const std::string& path, const ACT_VOID_OBJ& callback) override;
  void GetObjects(const Paths& paths, const ACT_VOID_OBJS& callback) override;
  void GetGameObject(const std::string& path, const OnInstance& callback) override;
  void GetGameObjects(const Paths& paths, const OnInstances& callback) override;
  void GetAudioClip(const std::string& path, const ACT_VOID_AUDIO& callback) override;
  void GetAudioClips(const Paths& paths, const ACT_VOID_AUDIOS& callback) override;
  void PreloadAsset(const Paths& paths, const ACT_VOID& callback) override;
  void ReleaseAsset(const std::string& path) override;
  void ReleaseAssets(const Paths& paths) override;
};
