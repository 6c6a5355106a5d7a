/*
 * Finds a model path in the equipment data, asks the object pool for an instance and has the
 * system driver create the actor on it. LoadActor starts at once, while LoadActorNotImmediately
 * queues the wish for Update, which runs as a registered delegate. Both ways share _loadingCount:
 * LoadActor raises it and arrived lowers it, so whatever follows the raise has to end in arrived.
 */
#include "actor/loading/ACTActorLoader.h"

#include "actor/ACTSystemDriver.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/data/assetPaths.h"
#include "assets/ObjectPool.h"
#include "core/log/LoggerHelper.h"
#include "frame/updateDelegates.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"

DESCRIBE(ACTActorLoader)

static const std::string& meshPathOf(const ACTDataEquipment& data, const ACTActorData& wish) {
  // A missing detailed model is logged but doesn't stop the load: the path for the wished quality
  // is used instead.
  if (wish.isSelectRole && !data.MeshPath_SH.empty()) return data.MeshPath_SH;
  if (wish.isSelectRole) LoggerHelper::Error(fmt("模型没有高模数据 actorID = {0}", wish.actorID));
  return pathByQuality(wish.isNormalQuality, data.MeshPath, data.MeshPath_L);
}

void ACTActorLoader::made() {
  TessikWorld::RegisterUpdate<ACTActorLoaderUpdateDelegate>("ACTActorData.Update", bind(this, &ACTActorLoader::Update));
}

void ACTActorLoader::Release() {
  SCRIPTED(Release);
  // Name and method have to match those given in made.
  TessikWorld::UnregisterUpdate("ACTActorData.Update", bind(this, &ACTActorLoader::Update));
}

void ACTActorLoader::LoadActor(int32_t actorID, const OnActor& cb, bool isNormalQuality, bool isSelectRole) {
  SCRIPTED(LoadActor, actorID, cb, isNormalQuality, isSelectRole);
  const auto data = ACTRunTimeData::GetEquipmentData(actorID);
  if (!data) {
    LoggerHelper::Error(fmt("数据配置错误 actorID = {0}", actorID));
    // Returns before the count is raised, so nothing has to be lowered for this failure.
    return cb.callIfAlive(nullptr);
  }
  const ACTActorData wish{actorID, cb, isNormalQuality, isSelectRole};
  const std::string path = transformPath(meshPathOf(*data, wish));
  _loadingCount++;
  // Takes the failure branch of arrived, which lowers the count again and reports none.
  if (path.empty()) return arrived(wish, path, nullptr);
  // The Ref keeps the loader alive until the model comes.
  ObjectPool::Instance()->GetGameObjectAsync(
      path, [self = Ref(this), wish, path](eng::Node* model) { self->arrived(wish, path, model); });
}

void ACTActorLoader::arrived(const ACTActorData& wish, const std::string& path, eng::Node* model) {
  // Lowered before any return below. With a maximum of 1, a single missed step would leave 1 >= 1,
  // and Update would start nothing more.
  _loadingCount--;
  if (!model) {
    LoggerHelper::Error("CreateActor modelName:" + path + " is null");
    return wish.callback.callIfAlive(nullptr);
  }
  // Nobody is left to take the actor, so the model goes before one is made. An empty callback is
  // another case: its actor is still created.
  if (wish.callback && wish.callback.dead()) return eng::destroy(model);
  const auto actor = ACTSystemDriver::running().CreateActor(model, wish.actorID);
  actor->isNormalQuality = wish.isNormalQuality;
  wish.callback.callIfAlive(actor);
}

void ACTActorLoader::LoadActorNotImmediately(int32_t actorID, const OnActor& cb, bool isNormalQuality,
                                             bool isSelectRole) {
  SCRIPTED(LoadActorNotImmediately, actorID, cb, isNormalQuality, isSelectRole);
  _actorIDList.push_back({actorID, cb, isNormalQuality, isSelectRole});
}

void ACTActorLoader::Update() {
  SCRIPTED(Update);
  if (_loadingCount >= _loadingMax || _actorIDList.empty()) return;
  // Taken off the queue first, because LoadActor may run the callback before it returns, and that
  // may queue another wish.
  const ACTActorData wish = std::move(_actorIDList.front());
  _actorIDList.pop_front();
  LoadActor(wish.actorID, wish.callback, wish.isNormalQuality, wish.isSelectRole);
}

std::string ACTActorLoader::transformPath(const std::string& srcPath) const {
  SCRIPTED(transformPath, srcPath);
  return withoutProjectPrefix(srcPath);
}

std::vector<std::string> ACTActorLoader::transformPaths(const std::vector<std::string>& srcPaths) const {
  SCRIPTED(transformPaths, srcPaths);
  std::vector<std::string> paths;
  for (const std::string& path : srcPaths) paths.push_back(transformPath(path));
  return paths;
}
