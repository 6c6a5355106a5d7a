/*
 * Switches the loading of external assets on and off through ObjectPool and passes AssetLoader's
 * two reports on as MainUIEvents. isStart holds from Start until Stop or the report that all is
 * loaded.
 */
#include "update/BackgroundDownloadManager.h"

#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"

DESCRIBE(BackgroundDownloadManager)

void BackgroundDownloadManager::Start() {
  SCRIPTED(Start);
  isStart = true;
  // Both callbacks are set before the pool goes on, so the first report already finds its
  // receiver.
  AssetLoader::Instance()->allExternalLoaded = bind(this, &BackgroundDownloadManager::OnLoadedCallback);
  AssetLoader::Instance()->progressChange = bind(this, &BackgroundDownloadManager::OnProgressChange);
  ObjectPool::Instance()->ContinueLoadExternalAsset();
}

void BackgroundDownloadManager::Stop() {
  SCRIPTED(Stop);
  isStart = false;
  ObjectPool::Instance()->StopLoadExternalAsset();
}

void BackgroundDownloadManager::OnLoadedCallback() {
  SCRIPTED(OnLoadedCallback);
  // Lowered before the event, so its listeners already see the download as over.
  isStart = false;
  EventDispatcher::TriggerEvent(MainUIEvents::ALL_EXTERNAL_LOADED);
}

void BackgroundDownloadManager::OnProgressChange(int32_t current, int32_t total, const std::string& currentLoadName) {
  SCRIPTED(OnProgressChange, current, total, currentLoadName);
  EventDispatcher::TriggerEvent(MainUIEvents::LOAD_EXTERNAL_PROGRESS_CHANGE, current, total, currentLoadName);
}
