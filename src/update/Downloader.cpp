/*
 * Holds the common end of a download: the transfer, the timer of a postponed last step, the
 * readout and the failure box. Whatever way a failure takes, fail() closes the readout and tells
 * the owner.
 */
#include "update/Downloader.h"

#include "core/time/TimerHeap.h"
#include "engine/Engine.h"
#include "kernel/Method.h"
#include "loading/bootTexts.h"
#include "loading/ConfirmBox.h"
#include "loading/DownloadProgress.h"

DESCRIBE(Downloader)

void Downloader::Dispose() {
  SCRIPTED(Dispose);
  // First of all, so no late step finds the callbacks already cleared.
  stop();
  closeReadout();
  Clear();
}

void Downloader::Clear() {
  SCRIPTED(Clear);
  url.clear();
  localAbsPath.clear();
  onFail = {};
}

void Downloader::stop() {
  transfer_.cancel();
  // Between the end of a transfer and the step put off by soon(), only this timer can still call
  // the owner.
  TimerHeap::DelTimer(std::exchange(timer_, TimerHeap::INVALID_ID));
}

void Downloader::soon(Callback<void()> step) { timer_ = TimerHeap::AddTimer(50, 0, std::move(step)); }

void Downloader::fail() {
  // Closed before the owner is told, since his next attempt may open it again.
  closeReadout();
  tell(onFail);
}

// ---- the readout

void Downloader::openReadout(int64_t done, int64_t total) {
  if (!isShowProgress) return closeReadout();
  if (DownloadProgress::instance) DownloadProgress::instance->Show(url, done, total, 1, 1);
}

void Downloader::showProgress(int64_t done, int64_t total) {
  if (isShowProgress && DownloadProgress::instance)
    DownloadProgress::instance->UpdateProgress(done, total, currentFileNum, totalFileCount);
}

void Downloader::closeReadout() {
  if (DownloadProgress::instance) DownloadProgress::instance->Close();
}

// ---- the box

void Downloader::ShowConfirm(const std::string& msg) {
  SCRIPTED(ShowConfirm, msg);
  closeReadout();
  ConfirmBox::Instance->Show(msg, bind(this, &Downloader::OnConfirm), bootText(6), bootText(7), true);
}

void Downloader::OnConfirm(bool result) {
  SCRIPTED(OnConfirm, result);
  result ? fail() : eng::quit();
}
