#pragma once
#include "frame/UpdateDelegateBase.h"

// Each manager that works in every frame registers under a class of its own:
//   TessikWorld::RegisterUpdate<BagManagerUpdateDelegate>("BagManager.Update", bind(this, &BagManager::Update));
// The classes differ in what thins their work out while `Optimized` is on.

class EveryFrameUpdates : public UpdateDelegateBase {  // all actions
  CLASS(EveryFrameUpdates, UpdateDelegateBase);
  void start() override;
};
class KeyboardUpdates : public UpdateDelegateBase {  // the same, whatever was set before
  CLASS(KeyboardUpdates, UpdateDelegateBase);
  void start() override;
};
class EntityCreatureUpdateDelegate : public UpdateDelegateBase {  // every frame, one action
  CLASS(EntityCreatureUpdateDelegate, UpdateDelegateBase);
  void start() override;
};
class PlayerAvatarUpdateDelegate : public UpdateDelegateBase {  // every second frame, all actions
  CLASS(PlayerAvatarUpdateDelegate, UpdateDelegateBase);
  void start() override;
};
class RideManagerUpdateDelegate : public UpdateDelegateBase {  // every second frame, one action
  CLASS(RideManagerUpdateDelegate, UpdateDelegateBase);
  void start() override;
};

// The class of one manager: its name, and how it is thinned out.
template<class Own, class Kind> struct UpdatesOf : Kind {
  using Self = Own;
  using Base = Kind;
  const Type& ownType() const override { return *entry; }
  static const Type& classType() { return *entry; }
  friend struct declared::Reader;
  static void fieldAt(declared::At<-1>);
  [[gnu::section("types"), gnu::used]] static inline constinit const Type* const entry = &declared::type<Own>;
};

struct KeyboardManagerUpdateDelegate : UpdatesOf<KeyboardManagerUpdateDelegate, KeyboardUpdates> {};
struct OnlineKeyboardManagerUpdateDelegate : UpdatesOf<OnlineKeyboardManagerUpdateDelegate, KeyboardUpdates> {};

struct MoveManagerUpdateDelegate : UpdatesOf<MoveManagerUpdateDelegate, EveryFrameUpdates> {};
struct SkillActionManagerUpdateDelegate : UpdatesOf<SkillActionManagerUpdateDelegate, EveryFrameUpdates> {};
struct EntityDropItemBaseUpdateDelegate : UpdatesOf<EntityDropItemBaseUpdateDelegate, EveryFrameUpdates> {};
struct DropItemSceneManagerUpdateDelegate : UpdatesOf<DropItemSceneManagerUpdateDelegate, EveryFrameUpdates> {};
struct PlayerAvatarDeathManagerUpdateDelegate : UpdatesOf<PlayerAvatarDeathManagerUpdateDelegate, EveryFrameUpdates> {};
struct BagManagerUpdateDelegate : UpdatesOf<BagManagerUpdateDelegate, EveryFrameUpdates> {};

// Every second frame, at most four actions.
struct FunctionUpdateDelegate : UpdatesOf<FunctionUpdateDelegate, UpdateDelegateBase> {};
struct BufferManagerUpdateDelegate : UpdatesOf<BufferManagerUpdateDelegate, UpdateDelegateBase> {};
struct SkillManagerUpdateDelegate : UpdatesOf<SkillManagerUpdateDelegate, UpdateDelegateBase> {};
struct SkillActionManagerServerUpdateDelegate : UpdatesOf<SkillActionManagerServerUpdateDelegate, UpdateDelegateBase> {
};
struct SkillSubjectManagerUpdateDelegate : UpdatesOf<SkillSubjectManagerUpdateDelegate, UpdateDelegateBase> {};
struct SkillSubjectManagerServerUpdateDelegate
    : UpdatesOf<SkillSubjectManagerServerUpdateDelegate, UpdateDelegateBase> {};
struct EntityBulletUpdateDelegate : UpdatesOf<EntityBulletUpdateDelegate, UpdateDelegateBase> {};
struct EntityTrapItemUpdateDelegate : UpdatesOf<EntityTrapItemUpdateDelegate, UpdateDelegateBase> {};
struct ACTActorLoaderUpdateDelegate : UpdatesOf<ACTActorLoaderUpdateDelegate, UpdateDelegateBase> {};
struct ActorPoolUpdateDelegate : UpdatesOf<ActorPoolUpdateDelegate, UpdateDelegateBase> {};
struct BulletPoolUpdateDelegate : UpdatesOf<BulletPoolUpdateDelegate, UpdateDelegateBase> {};
struct ClientDropManagerUpdateDelegate : UpdatesOf<ClientDropManagerUpdateDelegate, UpdateDelegateBase> {};
struct DropItemGroupManagerUpdateDelegate : UpdatesOf<DropItemGroupManagerUpdateDelegate, UpdateDelegateBase> {};
struct DropItemPoolUpdateDelegate : UpdatesOf<DropItemPoolUpdateDelegate, UpdateDelegateBase> {};
struct DummyManagerUpdateDelegate : UpdatesOf<DummyManagerUpdateDelegate, UpdateDelegateBase> {};
struct EnergyManagerUpdateDelegate : UpdatesOf<EnergyManagerUpdateDelegate, UpdateDelegateBase> {};
struct EntityReliveManagerUpdateDelegate : UpdatesOf<EntityReliveManagerUpdateDelegate, UpdateDelegateBase> {};
struct MainCityMusicUpdateDelegate : UpdatesOf<MainCityMusicUpdateDelegate, UpdateDelegateBase> {};
struct MusicTrigerUpdateDelegate : UpdatesOf<MusicTrigerUpdateDelegate, UpdateDelegateBase> {};
struct PerformaceManagerUpdateDelegate : UpdatesOf<PerformaceManagerUpdateDelegate, UpdateDelegateBase> {};
struct PlayerActionManagerUpdateDelegate : UpdatesOf<PlayerActionManagerUpdateDelegate, UpdateDelegateBase> {};
struct PlayerAttrManagerUpdateDelegate : UpdatesOf<PlayerAttrManagerUpdateDelegate, UpdateDelegateBase> {};
struct PlayerStandByManagerUpdateDelegate : UpdatesOf<PlayerStandByManagerUpdateDelegate, UpdateDelegateBase> {};
struct PlayerTimerManagerUpdateDelegate : UpdatesOf<PlayerTimerManagerUpdateDelegate, UpdateDelegateBase> {};
struct PreloadManagerUpdateDelegate : UpdatesOf<PreloadManagerUpdateDelegate, UpdateDelegateBase> {};
struct SceneAnimatorManagerUpdateDelegate : UpdatesOf<SceneAnimatorManagerUpdateDelegate, UpdateDelegateBase> {};
struct SceneEntityManagerUpdateDelegate : UpdatesOf<SceneEntityManagerUpdateDelegate, UpdateDelegateBase> {};
struct SoundBaseUpdateDelegate : UpdatesOf<SoundBaseUpdateDelegate, UpdateDelegateBase> {};
struct RoleSkillUpdateDelegate : UpdatesOf<RoleSkillUpdateDelegate, UpdateDelegateBase> {};
struct CreatureInfoManagerUpdateDelegate : UpdatesOf<CreatureInfoManagerUpdateDelegate, UpdateDelegateBase> {};
struct DamageManagerUpdateDelegate : UpdatesOf<DamageManagerUpdateDelegate, UpdateDelegateBase> {};
struct SceneLoadManagerUpdateDelegate : UpdatesOf<SceneLoadManagerUpdateDelegate, UpdateDelegateBase> {};
struct TessikTweenUtilsUpdateDelegate : UpdatesOf<TessikTweenUtilsUpdateDelegate, UpdateDelegateBase> {};
