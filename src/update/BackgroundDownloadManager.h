#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// The switch of the download that brings the external bundles while the game runs. It turns the asset loader's reports
// into MainUIEvents; after the last bundle both come in every frame until it is stopped.
class BackgroundDownloadManager : public Object, public Singleton<BackgroundDownloadManager> {
  CLASS(BackgroundDownloadManager, Object);
  static BackgroundDownloadManager* GetInstance() { return Instance(); }
  FIELD(0, bool, isStart);

  void Start();
  void Stop();
  void OnLoadedCallback();
  void OnProgressChange(int32_t current, int32_t total, const std::string& currentLoadName);
};
