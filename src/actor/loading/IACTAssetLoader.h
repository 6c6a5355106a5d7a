#pragma once
#include "engine/assets/assets.h"
#include "engine/Node.h"
#include "kernel/List.h"

// The actor system's one way to assets. Paths begin with "Assets/Resources/". An answer may come inside the call; what
// can't be had is none. Once a path is preloaded, GetGameObject does answer inside the call.
class IACTAssetLoader : public Object {
  CLASS(IACTAssetLoader, Object);
  // A loader may rewrite the paths in such a list; those are the ones to release.
  using Paths = Ref<List<std::string>>;
  using ACT_VOID = Callback<void()>;
  using ACT_VOID_OBJ = Callback<void(const Ref<eng::Asset>&)>;
  using ACT_VOID_OBJS = Callback<void(const std::vector<Ref<eng::Asset>>&)>;
  using ACT_VOID_AUDIO = Callback<void(const Ref<eng::SoundClip>&)>;
  using ACT_VOID_AUDIOS = Callback<void(const std::vector<Ref<eng::SoundClip>>&)>;
  using OnInstance = Callback<void(eng::Node*)>;
  using OnInstances = Callback<void(const std::vector<Handle<eng::Node>>&)>;

  virtual void GetObject(const std::string& path, const ACT_VOID_OBJ& callback) = 0;
  virtual void GetObjects(const Paths& paths, const ACT_VOID_OBJS& callback) = 0;
  virtual void GetGameObject(const std::string& path, const OnInstance& callback) = 0;
  virtual void GetGameObjects(const Paths& paths, const OnInstances& callback) = 0;
  virtual void GetAudioClip(const std::string& path, const ACT_VOID_AUDIO& callback) = 0;
  virtual void GetAudioClips(const Paths& paths, const ACT_VOID_AUDIOS& callback) = 0;
  virtual void PreloadAsset(const Paths& paths, const ACT_VOID& callback) = 0;
  virtual void ReleaseAsset(const std::string& path) = 0;
  virtual void ReleaseAssets(const Paths& paths) = 0;
};
