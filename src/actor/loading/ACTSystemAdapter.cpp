/*
 * Joins the actor system to the game's world, tables and asset pool. It makes actors by id, finds
 * the entity behind an actor or a drop, and chooses animator controllers and model files. The two
 * loaders are made on first demand and shared by later callers. GetActorModelPath looks up an
 * actor's data and leaves the choice of language variant to GetModelAssetPath.
 */
#include "actor/loading/ACTSystemAdapter.h"

#include "actor/data/ACTRunTimeData.h"
#include "actor/data/assetPaths.h"
#include "assets/AnimatorProxy.h"
#include "assets/ObjectPool.h"
#include "combat/drops/ColliderDropItem.h"
#include "combat/drops/EntityDropItem.h"
#include "core/texts/LanguageSetting.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/TessikWorld.h"
#include "tables/basic/languageHelpers.h"
#include "tables/growth/fashion_helper.h"
#include "tables/system/create_player_helper.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(ACTSystemAdapter, ACTDataActorExtension)

static bool namesNoController(const std::string& path) { return path.empty() || path == "0"; }

Ref<ACTRuntimeLoader> ACTSystemAdapter::GetRuntimeLoader() {
  SCRIPTED_STATIC(ACTSystemAdapter, GetRuntimeLoader);
  if (!_loader) _loader = make<ACTRuntimeLoader>();
  return _loader;
}

Ref<ACTActorLoader> ACTSystemAdapter::actorLoader() {
  STATIC_GETTER(ACTSystemAdapter, actorLoader);
  if (!_actorLoader) _actorLoader = make<ACTActorLoader>();
  return _actorLoader;
}

void ACTSystemAdapter::CreateActor(int32_t id, const ACTActorLoader::OnActor& cb, bool immediately,
                                   bool isNormalQuality, bool isSelectRole) {
  SCRIPTED_STATIC(ACTSystemAdapter, CreateActor, id, cb, immediately, isNormalQuality, isSelectRole);
  if (immediately)
    actorLoader()->LoadActor(id, cb, isNormalQuality, isSelectRole);
  else
    actorLoader()->LoadActorNotImmediately(id, cb, isNormalQuality, isSelectRole);
}

std::string ACTSystemAdapter::GetActorModelPath(int32_t id) {
  SCRIPTED_STATIC(ACTSystemAdapter, GetActorModelPath, id);
  const auto data = ACTRunTimeData::GetActorData(id);
  // GetModelAssetPath reads its argument without a test, so an unknown id has to be stopped here.
  return data ? ACTDataActorExtension::GetModelAssetPath(data) : "";
}

Ref<EntityCreature> ACTSystemAdapter::GetOwner(Handle<ACTActor> actor) {
  SCRIPTED_STATIC(ACTSystemAdapter, GetOwner, actor);
  // An actor without an owner is a normal case: ActorPool clears the owner when a model is given
  // back. Both tests must come before the owner's id is read.
  if (!actor || !actor->owner()) return nullptr;
  return cast<EntityCreature>(TessikWorld::GetEntity(actor->owner()->GetActorOwnerID()));
}

Ref<EntityDropItem> ACTSystemAdapter::GetOwner(ColliderDropItem* drop) {
  SCRIPTED_STATIC(ACTSystemAdapter, GetOwner, drop);
  // The drop is read without a test, so unlike the actor above it must not be null.
  return cast<EntityDropItem>(TessikWorld::GetEntity(drop->id));
}

void ACTSystemAdapter::SetActorCityState(Handle<ACTActor> actor, bool inCity, int32_t vocation, int32_t cloth_dress_id,
                                         const Callback<void()>& callBack) {
  SCRIPTED_STATIC(ACTSystemAdapter, SetActorCityState, actor, inCity, vocation, cloth_dress_id, callBack);
  // With no actor nothing is set and callBack is not called.
  if (!actor) return;
  std::string path = GameData::fashion_helper::GetCombatControllerPath(cloth_dress_id, vocation);
  // The dress comes first and the vocation's default second, so a dress without its own animations
  // still gets a controller.
  if (namesNoController(path)) path = GameData::create_player_helper::GetDefaultCombatControllerPath(vocation);
  actor->node().getOrAdd<AnimatorProxy>()->SetController(path, callBack);
}

void ACTSystemAdapter::SetUIActorController(Handle<ACTActor> actor, bool inCity, int32_t vocation,
                                            int32_t cloth_dress_id, const Callback<void()>& callBack) {
  SCRIPTED_STATIC(ACTSystemAdapter, SetUIActorController, actor, inCity, vocation, cloth_dress_id, callBack);
  if (!actor) return;
  // The same choice as in SetActorCityState, but from the controllers meant for panels.
  std::string path = GameData::fashion_helper::GetUIControllerPath(cloth_dress_id, vocation);
  if (namesNoController(path)) path = GameData::create_player_helper::GetDefaultUIControllerPath(vocation);
  actor->node().getOrAdd<AnimatorProxy>()->SetController(path, callBack);
}

// Puts the language's postfix before the extension and takes that file if its bundle exists. With
// the postfix "_en", "Actor/a.prefab" becomes "Actor/a_en.prefab", which is then converted to a
// bundle name and looked up. If there is no such bundle, "Actor/a.prefab" is returned.
std::string ACTDataActorExtension::GetModelAssetPath(const Ref<ACTDataActor>& actorData) {
  SCRIPTED_STATIC(ACTDataActorExtension, GetModelAssetPath, actorData);
  if (actorData->ModelPath.empty()) {
    eng::error(fmt("预加载资源未打包 ModelPath actorID = {0}", actorData->ID));
    return "";
  }
  const std::string path = withoutProjectPrefix(actorData->ModelPath);
  const size_t dot = path.rfind('.');
  // A path without a dot has no place for the postfix, and substr would throw on npos below, so it
  // leaves here unchanged.
  if (dot == std::string::npos || !GameData::multi_language_model_helper::HasMultiModel(actorData->ID)) return path;

  const std::string extension = path.substr(dot);
  const std::string postfix(LanguageSetting::GetMultiModelPostfix(SystemConfig::Language));
  const std::string variant =
      ObjectPool::Instance()->ConvertPathToAssetBundleName(replace(path, extension, postfix + extension));
  // The table tells only that the actor has variants, not that the one for this language is
  // present, hence the check. A variant is returned in its converted form, the plain path without
  // conversion.
  return ObjectPool::Instance()->CheckAssetBundleExists(variant) ? variant : path;
}
