#pragma once
#include "engine/system/web.h"
#include "loading/ProgressBar.h"

// Shows a running download on the loading screen: bytes, number and name of the file. Downloaders tell it their counts;
// an attached web request is asked for them. Its owner closes the bar.
class DownloadProgress : public eng::Component {
  CLASS(DownloadProgress, eng::Component);
  STATIC_FIELD(Handle<DownloadProgress>, instance);
  void wake() override;
  void update() override;

  void Show(const std::string& url, const Ref<eng::WebRequest>& www);
  void Show(const std::string& url, int64_t bytesDownloaded, int64_t needDownloadBytes, int32_t currentFileNum,
            int32_t totalFileCount);
  // Any thread.
  void UpdateProgress(int64_t bytesDownloaded, int64_t needDownloadBytes, int32_t currentFileNum,
                      int32_t totalFileCount);
  void Close();
  void CloseFor(const eng::AnyOp* www);  // unless another download shows by now
  void ClearWww();
  void SetProgressBar(const Ref<ProgressBar>& progressBar);
  void SetDefaultProgressBar();
  std::string GetFileName() const;

 private:
  std::string downloadText() const;

  Ref<eng::WebRequest> www_;
  Ref<ProgressBar> progressBar_;
  std::string url_, fileName_;
  std::atomic<bool> isFinished_ = true;
  std::atomic<int64_t> bytesDownloaded_ = 0, needDownloadBytes_ = 0;
  std::atomic<int32_t> currentFileNum_ = 0, totalFileCount_ = 0;
  std::atomic<float> progress_ = 0;
};
