/*
 * Declares one class for each manager, sorted into families that differ in their start(). A few
 * are written out by hand; the others come from lists of names, over which a macro runs that makes
 * a small class from each name. The class serves as the type argument of RegisterUpdate, so moving
 * a name to another list changes how often its manager works and needs no change in the manager.
 */
#pragma once
#include "boot/UpdateDelegateBase.h"

// Each manager that works in every frame registers under a class of its own:
//   TessikWorld::RegisterUpdate<BagManagerUpdateDelegate>("BagManager.Update", bind(this, &BagManager::Update));
// The classes differ in what thins their work out while `Optimized` is on.

class EveryFrameUpdates : public UpdateDelegateBase {  // all actions
  // Besides being the base of a family, it can be registered as it is: ActorChangedManager does so
  // for the step that keeps two models together.
  CLASS(EveryFrameUpdates, UpdateDelegateBase);
  void start() override;
};
class KeyboardUpdates : public UpdateDelegateBase {  // the same, whatever was set before
  CLASS(KeyboardUpdates, UpdateDelegateBase);
  void start() override;
};
// This class and the next two are written out because each has a start() that it shares with no
// other. At 60 frames a second, this one allows up to 60 actions a second.
class EntityCreatureUpdateDelegate : public UpdateDelegateBase {  // every frame, one action
  CLASS(EntityCreatureUpdateDelegate, UpdateDelegateBase);
  void start() override;
};
class PlayerAvatarUpdateDelegate : public UpdateDelegateBase {  // every second frame, all actions
  CLASS(PlayerAvatarUpdateDelegate, UpdateDelegateBase);
  void start() override;
};
// One action in every second frame makes at most 30 a second at 60 frames, however many are
// registered.
class RideManagerUpdateDelegate : public UpdateDelegateBase {  // every second frame, one action
  CLASS(RideManagerUpdateDelegate, UpdateDelegateBase);
  void start() override;
};

// Each list applies the macro x to its names. A name may stand in one list only, and once: a
// second entry would define the same class again and not compile.
#define KEYBOARD_UPDATES(x) x(KeyboardManagerUpdateDelegate) x(OnlineKeyboardManagerUpdateDelegate)
// Every line of a list but its last ends in a backslash; one left out when a name is added cuts
// the list short.
#define EVERY_FRAME_UPDATES(x)                                                                         \
  x(MoveManagerUpdateDelegate) x(SkillActionManagerUpdateDelegate) x(EntityDropItemBaseUpdateDelegate) \
      x(DropItemSceneManagerUpdateDelegate) x(PlayerAvatarDeathManagerUpdateDelegate) x(BagManagerUpdateDelegate)
// Every second frame, at most four actions.
#define USUAL_UPDATES(x)                                                                                               \
  x(FunctionUpdateDelegate) x(BufferManagerUpdateDelegate) x(SkillManagerUpdateDelegate)                               \
      x(SkillActionManagerServerUpdateDelegate) x(SkillSubjectManagerUpdateDelegate)                                   \
          x(SkillSubjectManagerServerUpdateDelegate) x(EntityBulletUpdateDelegate) x(EntityTrapItemUpdateDelegate)     \
              x(ACTActorLoaderUpdateDelegate) x(ActorPoolUpdateDelegate) x(BulletPoolUpdateDelegate)                   \
                  x(ClientDropManagerUpdateDelegate) x(DropItemGroupManagerUpdateDelegate)                             \
                      x(DropItemPoolUpdateDelegate) x(DummyManagerUpdateDelegate) x(EnergyManagerUpdateDelegate)       \
                          x(EntityReliveManagerUpdateDelegate) x(MainCityMusicUpdateDelegate)                          \
                              x(MusicTrigerUpdateDelegate) x(PerformaceManagerUpdateDelegate)                          \
                                  x(PlayerActionManagerUpdateDelegate) x(PlayerAttrManagerUpdateDelegate)              \
                                      x(PlayerStandByManagerUpdateDelegate) x(PlayerTimerManagerUpdateDelegate)        \
                                          x(PreloadManagerUpdateDelegate) x(SceneAnimatorManagerUpdateDelegate)        \
                                              x(SceneEntityManagerUpdateDelegate) x(SoundBaseUpdateDelegate)           \
                                                  x(RoleSkillUpdateDelegate) x(CreatureInfoManagerUpdateDelegate)      \
                                                      x(DamageManagerUpdateDelegate) x(SceneLoadManagerUpdateDelegate) \
                                                          x(TessikTweenUtilsUpdateDelegate)

// The class adds nothing but its own identity; start() comes from the family. The semicolon is
// part of the macro, so the lists need no separators.
#define UPDATES_(Name, Family) \
  class Name : public Family { \
    CLASS(Name, Family);       \
  };
// The lists hand over a name alone, while UPDATES_ wants the family, too. These three fill it in:
// EVERY_FRAME_(BagManagerUpdateDelegate) derives that class from EveryFrameUpdates.
#define KEYBOARD_(Name) UPDATES_(Name, KeyboardUpdates)
#define EVERY_FRAME_(Name) UPDATES_(Name, EveryFrameUpdates)
// Derived straight from the base, so these keep its start() unchanged.
#define USUAL_(Name) UPDATES_(Name, UpdateDelegateBase)
// Here the classes come into being. The lists stay defined afterwards, so that another macro can
// be run over the same names.
KEYBOARD_UPDATES(KEYBOARD_)
EVERY_FRAME_UPDATES(EVERY_FRAME_)
USUAL_UPDATES(USUAL_)
