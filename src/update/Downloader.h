#pragma once
#include "kernel/Type.h"
#include "update/BackgroundJob.h"

// What the two downloaders of the loading screen share: one transfer at a time, its readout, and the box that lets the
// player choose between another attempt and quitting.
class Downloader : public Object {
  CLASS(Downloader, Object);
  using UrlCallback = Callback<void(const std::string& url)>;

  FIELD(0, std::string, url);
  FIELD(0, std::string, localAbsPath);
  FIELD(0, bool, isShowProgress);
  FIELD(0, int32_t, currentFileNum);
  FIELD(0, int32_t, totalFileCount);
  FIELD(0, UrlCallback, onFail);  // the owner tries again, or gives up

  void Dispose();        // the transfer ends, and nobody is told
  virtual void Clear();  // forgets address, file and callbacks
  void ShowConfirm(const std::string& msg);
  void OnConfirm(bool result);

 protected:
  void openReadout(int64_t done, int64_t total);
  void showProgress(int64_t done, int64_t total);
  static void closeReadout();
  void soon(Callback<void()> step);  // after the readout had a frame to show the end
  void stop();
  void fail();
  void tell(UrlCallback callback) const { callback.callIfAlive(std::string(url)); }  // which may begin the next one

  BackgroundJob transfer_;

 private:
  uint32_t timer_ = 0;
};
