/*
 * Turns the state of one download into a fraction and a text, and hands both to a ProgressBar on
 * every frame until Close. The counts come from UpdateProgress or, while www_ is set, are read
 * from the request in update(). isFinished_ switches the drawing on and off. Show with counts does
 * nothing while no bar is set, so a bar has to be chosen first; wake() takes the default one.
 */
#include "loading/DownloadProgress.h"

#include "loading/bootTexts.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(DownloadProgress)

OPEN_METHOD(DownloadProgress, UpdateProgress, &DownloadProgress::UpdateProgress);

void DownloadProgress::wake() {
  instance = this;
  SetDefaultProgressBar();
}

void DownloadProgress::SetDefaultProgressBar() {
  SCRIPTED(SetDefaultProgressBar);
  progressBar_ = ProgressBar::Instance;
}
void DownloadProgress::SetProgressBar(const Ref<ProgressBar>& progressBar) {
  SCRIPTED(SetProgressBar, progressBar);
  if (progressBar) progressBar_ = progressBar;
}
void DownloadProgress::ClearWww() {
  SCRIPTED(ClearWww);
  www_ = nullptr;
}

void DownloadProgress::Show(const std::string& url, const Ref<eng::WebRequest>& www) {
  SCRIPTED(Show, url, www);
  Show(url, 0, 0, 1, 1);
  // Set last, because the other Show clears www_.
  www_ = www;
}

void DownloadProgress::Show(const std::string& url, int64_t bytesDownloaded, int64_t needDownloadBytes,
                            int32_t currentFileNum, int32_t totalFileCount) {
  SCRIPTED(Show, url, bytesDownloaded,
                    needDownloadBytes, currentFileNum, totalFileCount);
  if (!progressBar_) return;
  // An older request would otherwise overwrite the reported counts in update().
  www_ = nullptr;
  url_ = url;
  fileName_ = GetFileName();
  UpdateProgress(bytesDownloaded, needDownloadBytes, currentFileNum, totalFileCount);
  progressBar_->Show(false);
}

void DownloadProgress::UpdateProgress(int64_t bytesDownloaded, int64_t needDownloadBytes, int32_t currentFileNum,
                                      int32_t totalFileCount) {
  bytesDownloaded_ = bytesDownloaded;
  needDownloadBytes_ = needDownloadBytes;
  currentFileNum_ = currentFileNum;
  totalFileCount_ = totalFileCount;
  // An unknown size gives 0 instead of a division by zero; 512 of 2048 bytes give 0.25.
  progress_ = needDownloadBytes == 0 ? 0 : float(bytesDownloaded) / float(needDownloadBytes);
  // Lowered last, so that update() finds the new counts in place once it sees the flag down.
  isFinished_ = false;
}

void DownloadProgress::Close() {
  SCRIPTED(Close);
  isFinished_ = true;
  progress_ = 0;
  www_ = nullptr;
}

void DownloadProgress::CloseFor(const eng::AnyOp* www) {
  if (www_ == www) Close();
}

std::string DownloadProgress::GetFileName() const {
  // "a/b.zip?v=2" gives "b.zip". Without '?' or a slash, npos makes the two cuts keep the whole
  // text.
  const std::string path = url_.substr(0, url_.rfind('?'));
  return path.substr(path.find_last_of("/\\") + 1);
}

void DownloadProgress::update() {
  if (isFinished_) return;
  if (www_) {
    bytesDownloaded_ = www_->received();
    needDownloadBytes_ = www_->size();
    progress_ = www_->progress();
  }
  if (!progressBar_) return;
  progressBar_->UpdateTip(bootTip(26, downloadText()));
  progress_ = std::clamp<float>(progress_, 0, 1);
  progressBar_->UpdateProgressForce(progress_, true);
}

namespace {
struct Unit {
  const char* name;
  float bytes;
};
Unit unitFor(int64_t total) {
  constexpr int64_t kKilo = 1024, kMega = kKilo * kKilo;
  // The limits themselves belong to the smaller unit: 1024 bytes show as 1024B, 1536 as 1.5KB.
  return total > kMega ? Unit{"MB", kMega} : total > kKilo ? Unit{"KB", kKilo} : Unit{"B", 1};
}
}  // namespace

std::string DownloadProgress::downloadText() const {
  const int64_t total = needDownloadBytes_;
  const Unit unit = unitFor(total);
  // Both numbers use the unit of the total, so 512 of 2048 bytes read 0.5/2KB.
  const float done = float(bytesDownloaded_) / unit.bytes, all = float(total) / unit.bytes;
  if (totalFileCount_ > 1)
    return fmt("{0}/{1}\n{2:0.##}/{3:0.##}{4}\n{5}", int32_t(currentFileNum_), int32_t(totalFileCount_), done, all,
               unit.name, fileName_);
  // A single file of unknown size shows just its name; several files show their numbers even then.
  if (total < 1) return fileName_;
  return fmt("{0:0.##}/{1:0.##}{2}\n{3}", done, all, unit.name, fileName_);
}
