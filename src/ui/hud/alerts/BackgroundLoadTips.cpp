/*
 * Shows the progress of the background download and lets the player pause or resume it. OnShow()
 * starts listening for progress events and then has SetData() work out the first figure from the
 * asset counts. Later figures come with the events, straight to OnLoadExternalProgressChange().
 */
#include "ui/hud/alerts/BackgroundLoadTips.h"

#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "core/ExtensionUtil.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "ui/panels/PanelName.h"
#include "update/BackgroundDownloadManager.h"

namespace ModuleMainUI {

DESCRIBE(BackgroundLoadTips)

void BackgroundLoadTips::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MainUIEvents::LOAD_EXTERNAL_PROGRESS_CHANGE, &BackgroundLoadTips::OnLoadExternalProgressChange);
  SetData(data);
  BasePanel::OnShow(data);
}

void BackgroundLoadTips::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  labelPauseButton();
  if (ObjectPool::externalInfo) {
    // The pool knows what is still missing, so what is done is the rest: 200 assets with 50
    // missing give 150, shown as 75%.
    const int32_t total = ObjectPool::totalAssetsCount, missing = int32_t(ObjectPool::assetInExternalList.size());
    OnLoadExternalProgressChange(total - missing, total, AssetLoader::Instance()->loadExternalAssetName());
  } else {
    OnLoadExternalProgressChange(0, 0, "");
  }
  BasePanel::SetData(data);
}

void BackgroundLoadTips::OnLoadExternalProgressChange(int32_t current, int32_t total,
                                                      const std::string& currentLoadName) {
  SCRIPTED(OnLoadExternalProgressChange, current, total, currentLoadName);
  // A total below 1 means nothing to load and shows 100%, which also avoids a division by zero.
  // The product is 64-bit, as a 32-bit one would overflow above 21 million assets. 199 of 200 is
  // rounded down to 99%.
  progress_->text(toText(total < 1 ? int64_t(100) : int64_t(current) * 100 / total) + "%");
}

void BackgroundLoadTips::OnPause() {
  SCRIPTED(OnPause);
  BackgroundDownloadManager& download = *BackgroundDownloadManager::GetInstance();
  if (download.isStart)
    download.Stop();
  else
    download.Start();
  // Comes after the switch, because the label is chosen by isStart.
  labelPauseButton();
}

void BackgroundLoadTips::labelPauseButton() {
  pauseLabel_->text(ExtensionUtil::ToLanguage(BackgroundDownloadManager::GetInstance()->isStart ? 2067 : 2069));
}

void BackgroundLoadTips::OnMin() {
  SCRIPTED(OnMin);
  ExtensionUtil::Close(PanelName::BackgroundLoadTips);
}

}  // namespace ModuleMainUI
