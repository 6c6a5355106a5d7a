/*
 * Console commands that play effects in bulk around the player. playeffect takes copies from the
 * object pool and remembers them in assetObjectList, which parkEffects empties back into the pool
 * before new ones are made. TestFx works through the player's effect controller and uses fxIdList
 * as its record of what is playing.
 */
#include "actor/ACTActor.h"
#include "actor/ACTSystemDriver.h"
#include "actor/effects/ACTVisualFXController.h"
#include "actor/loading/ACTAssetObject.h"
#include "actor/loading/ACTObjectPool.h"
#include "developer/gm/GMManager.h"
#include "engine/assets/Bundle.h"
#include "engine/layers.h"
#include "world/player/PlayerAvatar.h"

static ACTObjectPool& pool() { return *ACTSystemDriver::running().ObjectPool; }

// Many copies of an effect beside the player; the next call takes back those of the last one.
void GMManager::playeffect(Word cmd, Word number, Word value, Word count) {
  SCRIPTED(playeffect, cmd, number, value, count);
  constexpr int32_t kMost = 1000;
  const auto place = parse<int32_t>(number);
  // More than 1000 copies are cut to 1000. A count of 0 makes none but still takes back the last
  // ones, so it serves to clear them.
  const auto copies = std::min(parse<int32_t>(count), kMost);
  // Numbers start at 1, so "1" means effectList[0]. The test comes before parkEffects, so a wrong
  // number leaves the present copies in place.
  if (place < 1 || size_t(place) > effectList.size()) throw Error("there is no effect " + number);
  const Vec3 beside = PlayerAvatar::Player()->position() - Vec3(1.5f, 0, 1.5f);
  parkEffects();
  const std::string path = fmt("Assets/Resources/characters/avatar/102/fx/{0}{1}{2}", effectList[size_t(place - 1)],
                               value == "0" ? "" : "_l", eng::kTemplateExt);
  for (int32_t i = 0; i < copies; i++) {
    const Ref<ACTAssetObject> effect = pool().CreateGameObject(path);
    // A copy that could not be made is passed over and the rest are still tried.
    if (!effect || !effect->gameObject) continue;
    effect->gameObject->parent(nullptr);
    // parkEffects puts the copies on another layer before it returns them, so the layer has to be
    // set again on each use.
    effect->gameObject->layerAll(eng::layerOf("Default"));
    effect->gameObject->pos(beside);
    assetObjectList->items.push_back(effect);
    effect->Play();
  }
}

void GMManager::parkEffects() {
  if (assetObjectList)
    for (const Ref<ACTAssetObject>& effect : assetObjectList->items) {
      // The layer is changed while the copy is still held here, since after the release it belongs
      // to the pool.
      if (effect->gameObject) effect->gameObject->layerAll(eng::layerOf("TransparentFX"));
      pool().ReleaseGameObject(effect);
    }
  // There is a list from here on, even on the first call, so playeffect can append without a test.
  assetObjectList = make<List<Ref<ACTAssetObject>>>();
}

void GMManager::TestFx(Word cmd, Word value) {
  SCRIPTED(TestFx, cmd, value);
  ACTVisualFXController& effects = *PlayerAvatar::Player()->actor()->visualFxController;
  // "0" starts a set only when none is recorded, and any other word stops only a complete one.
  // With a count of 20, a second "0" in a row does nothing.
  if (value == "0" && fxIdList.empty()) {
    for (int32_t i = 0; i < count; i++) fxIdList.push_back(effects.Play2(fxId, -1, 1, 1, false, 0));
  } else if (value != "0" && fxIdList.size() == size_t(count)) {
    // The record is emptied as the stopping begins, which lets the next "0" start a new set.
    for (const uint32_t id : std::exchange(fxIdList, {})) effects.Stop(id);
  }
}
