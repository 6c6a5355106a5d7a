/*
 * Spreads the callbacks of each frame over several frames to save time. With optimization on, run
 * first asks isDue whether this call counts, then runs either all actions or just the next few in
 * turn; with it off, all of them run. New delegates get their defaults in made, and the start
 * methods adjust these for single managers, so start has to come after made.
 */
#include "frame/UpdateDelegateBase.h"

#include <cmath>

#include "frame/updateDelegates.h"
#include "engine/time.h"

DESCRIBE(ThinnedActions, UpdateDelegateBase, LateUpdateDelegate)

void UpdateDelegateBase::made() {
  if (Optimized) thin(NextId);
}
void LateUpdateDelegate::made() {
  if (Optimized) thin(NextId);
}

void ThinnedActions::thin(int32_t& nextId) {
  updateFrame = 2;
  // Successive ids start the counter at 0 and 1 by turns, so two delegates made one after the
  // other are due in alternate calls and share the load.
  updateFrameCounter = nextId++ % 2;
  updateSize = 4;
}

void ThinnedActions::unthin() {
  updateFrame = 0;
  updatePeriod = 0;
  updateSize = 0;
}

// A frame count takes precedence over a period; with both at 0 every call is due.
bool ThinnedActions::isDue() {
  if (updateFrame != 0) {
    if (++updateFrameCounter < updateFrame) return false;
    updateFrameCounter %= updateFrame;
  } else if (updatePeriod != 0) {
    updatePeriodTimer += eng::delta();
    if (updatePeriodTimer < updatePeriod) return false;
    updatePeriodTimer = std::fmod(updatePeriodTimer, updatePeriod);
  }
  return true;
}

void ThinnedActions::run(const Actions& actions, bool optimized) {
  if (optimized && !isDue()) return;
  // Turns are needed only if the actions outnumber updateSize: with a size of 4, four actions all
  // run and five take turns.
  if (optimized && updateSize > 0 && size_t(updateSize) < actions.size()) return runInTurn(actions);
  // The size is read anew at each step, since an action may change the list while it runs.
  for (size_t i = 0; i < actions.size(); i++) actions[i].callIfAlive();
}

void ThinnedActions::runInTurn(const Actions& actions) {
  // Holds the action called last, so calling starts one after it. With six actions and a size of
  // 4, index 0 leads to 1, 2, 3, 4 and the next run to 5, 0, 1, 2. If the list has shrunk below
  // the index, it falls back to 0.
  size_t i = size_t(lastUpdateIndex) < actions.size() ? lastUpdateIndex : 0;
  for (int32_t n = updateSize; n > 0 && !actions.empty(); n--) {
    i = i + 1 < actions.size() ? i + 1 : 0;
    actions[i].callIfAlive();
  }
  lastUpdateIndex = int32_t(i);
}

// ---- the managers' own classes

void EveryFrameUpdates::start() {
  if (Optimized) unthin();
}
void KeyboardUpdates::start() { unthin(); }
void EntityCreatureUpdateDelegate::start() {
  if (!Optimized) return;
  unthin();
  // Due in every call, but with a single action each time.
  updateSize = 1;
}
void PlayerAvatarUpdateDelegate::start() {
  if (!Optimized) return;
  // The frame count stays, so all actions run in every second call.
  updatePeriod = 0;
  updateSize = 0;
}
void RideManagerUpdateDelegate::start() {
  // Here too the frame count stays: one action in every second call.
  if (Optimized) updateSize = 1;
}

DESCRIBE(EveryFrameUpdates, KeyboardUpdates, EntityCreatureUpdateDelegate, PlayerAvatarUpdateDelegate,
         RideManagerUpdateDelegate, KeyboardManagerUpdateDelegate, OnlineKeyboardManagerUpdateDelegate,
         MoveManagerUpdateDelegate, SkillActionManagerUpdateDelegate, EntityDropItemBaseUpdateDelegate,
         DropItemSceneManagerUpdateDelegate, PlayerAvatarDeathManagerUpdateDelegate, BagManagerUpdateDelegate,
         FunctionUpdateDelegate, BufferManagerUpdateDelegate, SkillManagerUpdateDelegate,
         SkillActionManagerServerUpdateDelegate, SkillSubjectManagerUpdateDelegate,
         SkillSubjectManagerServerUpdateDelegate, EntityBulletUpdateDelegate, EntityTrapItemUpdateDelegate,
         ACTActorLoaderUpdateDelegate, ActorPoolUpdateDelegate, BulletPoolUpdateDelegate,
         ClientDropManagerUpdateDelegate, DropItemGroupManagerUpdateDelegate, DropItemPoolUpdateDelegate,
         DummyManagerUpdateDelegate, EnergyManagerUpdateDelegate, EntityReliveManagerUpdateDelegate,
         MainCityMusicUpdateDelegate, MusicTrigerUpdateDelegate, PerformaceManagerUpdateDelegate,
         PlayerActionManagerUpdateDelegate, PlayerAttrManagerUpdateDelegate, PlayerStandByManagerUpdateDelegate,
         PlayerTimerManagerUpdateDelegate, PreloadManagerUpdateDelegate, SceneAnimatorManagerUpdateDelegate,
         SceneEntityManagerUpdateDelegate, SoundBaseUpdateDelegate, RoleSkillUpdateDelegate,
         CreatureInfoManagerUpdateDelegate, DamageManagerUpdateDelegate, SceneLoadManagerUpdateDelegate,
         TessikTweenUtilsUpdateDelegate)
