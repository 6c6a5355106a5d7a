/*
 * Preloads what a drama needs from a mark on, then calls back; with nothing to load, the callback
 * runs before Load returns.
 */
#include "world/drama/DramaLoader.h"

#include "assets/ObjectPool.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "world/drama/DramaResource.h"

DESCRIBE(DramaLoader)

void DramaLoader::Load(const std::string& name, const std::string& mark, const Callback<void()>& callback) {
  SCRIPTED(Load, name, mark, callback);
  const auto paths = make<List<std::string>>();
  if (!_isLoading) DramaResource::GetDramaMarkPreloadResource(paths, name, mark);
  if (paths->items.empty()) {
    callback.callIfAlive();
    return;
  }
  _callback = callback;
  _isLoading = true;
  LoggerHelper::Info("show cloud panel");
  ObjectPool::Instance()->PreloadAsset(paths->items, bind(this, &DramaLoader::End));
}

void DramaLoader::End() {
  SCRIPTED(End);
  _isLoading = false;
  // Flag and callback are cleared before the call, so the callback may itself start another Load.
  std::exchange(_callback, nullptr).callIfAlive();
  LoggerHelper::Info("hide cloud panel");
}
