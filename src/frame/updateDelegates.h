/*
 * Gives managers component types to name when they register, so that the type picks how often
 * their actions run and how many at a time. Kinds that depart from the usual values override
 * start(), and the macro derives further names from a kind without changing its behaviour.
 * UpdateRegister makes the component from the type of a name's first action, so later
 * registrations under that name take its rhythm, whatever type they pass. The classes share the
 * one `Optimized` flag of UpdateDelegateBase.
 */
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
// With five actions in the list, one has its turn in each frame, so a given action runs every
// fifth frame.
class EntityCreatureUpdateDelegate : public UpdateDelegateBase {  // every frame, one action
  CLASS(EntityCreatureUpdateDelegate, UpdateDelegateBase);
  void start() override;
};
// The actions run together in one pass, so they stay in step with one another however long the
// list is.
class PlayerAvatarUpdateDelegate : public UpdateDelegateBase {  // every second frame, all actions
  CLASS(PlayerAvatarUpdateDelegate, UpdateDelegateBase);
  void start() override;
};
// The two limits multiply: with three actions, a given one runs every sixth frame.
class RideManagerUpdateDelegate : public UpdateDelegateBase {  // every second frame, one action
  CLASS(RideManagerUpdateDelegate, UpdateDelegateBase);
  void start() override;
};

// One that differs from its kind by its name alone.
#define UPDATE_DELEGATE(Name, Kind) \
  class Name : public Kind {        \
    CLASS(Name, Kind);              \
  }

UPDATE_DELEGATE(KeyboardManagerUpdateDelegate, KeyboardUpdates);
UPDATE_DELEGATE(OnlineKeyboardManagerUpdateDelegate, KeyboardUpdates);

UPDATE_DELEGATE(MoveManagerUpdateDelegate, EveryFrameUpdates);
UPDATE_DELEGATE(SkillActionManagerUpdateDelegate, EveryFrameUpdates);
UPDATE_DELEGATE(EntityDropItemBaseUpdateDelegate, EveryFrameUpdates);
UPDATE_DELEGATE(DropItemSceneManagerUpdateDelegate, EveryFrameUpdates);
UPDATE_DELEGATE(PlayerAvatarDeathManagerUpdateDelegate, EveryFrameUpdates);
// BagManager::Update adds eng::delta() at each call, so a kind that skips frames would stretch the
// pause between its rounds.
UPDATE_DELEGATE(BagManagerUpdateDelegate, EveryFrameUpdates);

// Every second frame, at most four actions.
UPDATE_DELEGATE(FunctionUpdateDelegate, UpdateDelegateBase);
// A list longer than four needs several passes: seven actions take two, which is four frames. A
// name with a single action loses every other frame and nothing more. An action that must see each
// frame belongs under another kind.
UPDATE_DELEGATE(BufferManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(SkillManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(SkillActionManagerServerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(SkillSubjectManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(SkillSubjectManagerServerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(EntityBulletUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(EntityTrapItemUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(ACTActorLoaderUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(ActorPoolUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(BulletPoolUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(ClientDropManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(DropItemGroupManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(DropItemPoolUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(DummyManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(EnergyManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(EntityReliveManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(MainCityMusicUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(MusicTrigerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(PerformaceManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(PlayerActionManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(PlayerAttrManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(PlayerStandByManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(PlayerTimerManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(PreloadManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(SceneAnimatorManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(SceneEntityManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(SoundBaseUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(RoleSkillUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(CreatureInfoManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(DamageManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(SceneLoadManagerUpdateDelegate, UpdateDelegateBase);
UPDATE_DELEGATE(TessikTweenUtilsUpdateDelegate, UpdateDelegateBase);
