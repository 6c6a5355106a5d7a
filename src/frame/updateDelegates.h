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

// clang-format off
struct KeyboardManagerUpdateDelegate : KeyboardUpdates { CLASS(KeyboardManagerUpdateDelegate, KeyboardUpdates); };
struct OnlineKeyboardManagerUpdateDelegate : KeyboardUpdates { CLASS(OnlineKeyboardManagerUpdateDelegate, KeyboardUpdates); };

struct MoveManagerUpdateDelegate : EveryFrameUpdates { CLASS(MoveManagerUpdateDelegate, EveryFrameUpdates); };
struct SkillActionManagerUpdateDelegate : EveryFrameUpdates { CLASS(SkillActionManagerUpdateDelegate, EveryFrameUpdates); };
struct EntityDropItemBaseUpdateDelegate : EveryFrameUpdates { CLASS(EntityDropItemBaseUpdateDelegate, EveryFrameUpdates); };
struct DropItemSceneManagerUpdateDelegate : EveryFrameUpdates { CLASS(DropItemSceneManagerUpdateDelegate, EveryFrameUpdates); };
struct PlayerAvatarDeathManagerUpdateDelegate : EveryFrameUpdates { CLASS(PlayerAvatarDeathManagerUpdateDelegate, EveryFrameUpdates); };
struct BagManagerUpdateDelegate : EveryFrameUpdates { CLASS(BagManagerUpdateDelegate, EveryFrameUpdates); };

// Every second frame, at most four actions.
struct FunctionUpdateDelegate : UpdateDelegateBase { CLASS(FunctionUpdateDelegate, UpdateDelegateBase); };
struct BufferManagerUpdateDelegate : UpdateDelegateBase { CLASS(BufferManagerUpdateDelegate, UpdateDelegateBase); };
struct SkillManagerUpdateDelegate : UpdateDelegateBase { CLASS(SkillManagerUpdateDelegate, UpdateDelegateBase); };
struct SkillActionManagerServerUpdateDelegate : UpdateDelegateBase { CLASS(SkillActionManagerServerUpdateDelegate, UpdateDelegateBase); };
struct SkillSubjectManagerUpdateDelegate : UpdateDelegateBase { CLASS(SkillSubjectManagerUpdateDelegate, UpdateDelegateBase); };
struct SkillSubjectManagerServerUpdateDelegate : UpdateDelegateBase { CLASS(SkillSubjectManagerServerUpdateDelegate, UpdateDelegateBase); };
struct EntityBulletUpdateDelegate : UpdateDelegateBase { CLASS(EntityBulletUpdateDelegate, UpdateDelegateBase); };
struct EntityTrapItemUpdateDelegate : UpdateDelegateBase { CLASS(EntityTrapItemUpdateDelegate, UpdateDelegateBase); };
struct ACTActorLoaderUpdateDelegate : UpdateDelegateBase { CLASS(ACTActorLoaderUpdateDelegate, UpdateDelegateBase); };
struct ActorPoolUpdateDelegate : UpdateDelegateBase { CLASS(ActorPoolUpdateDelegate, UpdateDelegateBase); };
struct BulletPoolUpdateDelegate : UpdateDelegateBase { CLASS(BulletPoolUpdateDelegate, UpdateDelegateBase); };
struct ClientDropManagerUpdateDelegate : UpdateDelegateBase { CLASS(ClientDropManagerUpdateDelegate, UpdateDelegateBase); };
struct DropItemGroupManagerUpdateDelegate : UpdateDelegateBase { CLASS(DropItemGroupManagerUpdateDelegate, UpdateDelegateBase); };
struct DropItemPoolUpdateDelegate : UpdateDelegateBase { CLASS(DropItemPoolUpdateDelegate, UpdateDelegateBase); };
struct DummyManagerUpdateDelegate : UpdateDelegateBase { CLASS(DummyManagerUpdateDelegate, UpdateDelegateBase); };
struct EnergyManagerUpdateDelegate : UpdateDelegateBase { CLASS(EnergyManagerUpdateDelegate, UpdateDelegateBase); };
struct EntityReliveManagerUpdateDelegate : UpdateDelegateBase { CLASS(EntityReliveManagerUpdateDelegate, UpdateDelegateBase); };
struct MainCityMusicUpdateDelegate : UpdateDelegateBase { CLASS(MainCityMusicUpdateDelegate, UpdateDelegateBase); };
struct MusicTrigerUpdateDelegate : UpdateDelegateBase { CLASS(MusicTrigerUpdateDelegate, UpdateDelegateBase); };
struct PerformaceManagerUpdateDelegate : UpdateDelegateBase { CLASS(PerformaceManagerUpdateDelegate, UpdateDelegateBase); };
struct PlayerActionManagerUpdateDelegate : UpdateDelegateBase { CLASS(PlayerActionManagerUpdateDelegate, UpdateDelegateBase); };
struct PlayerAttrManagerUpdateDelegate : UpdateDelegateBase { CLASS(PlayerAttrManagerUpdateDelegate, UpdateDelegateBase); };
struct PlayerStandByManagerUpdateDelegate : UpdateDelegateBase { CLASS(PlayerStandByManagerUpdateDelegate, UpdateDelegateBase); };
struct PlayerTimerManagerUpdateDelegate : UpdateDelegateBase { CLASS(PlayerTimerManagerUpdateDelegate, UpdateDelegateBase); };
struct PreloadManagerUpdateDelegate : UpdateDelegateBase { CLASS(PreloadManagerUpdateDelegate, UpdateDelegateBase); };
struct SceneAnimatorManagerUpdateDelegate : UpdateDelegateBase { CLASS(SceneAnimatorManagerUpdateDelegate, UpdateDelegateBase); };
struct SceneEntityManagerUpdateDelegate : UpdateDelegateBase { CLASS(SceneEntityManagerUpdateDelegate, UpdateDelegateBase); };
struct SoundBaseUpdateDelegate : UpdateDelegateBase { CLASS(SoundBaseUpdateDelegate, UpdateDelegateBase); };
struct RoleSkillUpdateDelegate : UpdateDelegateBase { CLASS(RoleSkillUpdateDelegate, UpdateDelegateBase); };
struct CreatureInfoManagerUpdateDelegate : UpdateDelegateBase { CLASS(CreatureInfoManagerUpdateDelegate, UpdateDelegateBase); };
struct DamageManagerUpdateDelegate : UpdateDelegateBase { CLASS(DamageManagerUpdateDelegate, UpdateDelegateBase); };
struct SceneLoadManagerUpdateDelegate : UpdateDelegateBase { CLASS(SceneLoadManagerUpdateDelegate, UpdateDelegateBase); };
struct TessikTweenUtilsUpdateDelegate : UpdateDelegateBase { CLASS(TessikTweenUtilsUpdateDelegate, UpdateDelegateBase); };
// clang-format on
