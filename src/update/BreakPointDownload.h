#pragma once
#include "update/Downloader.h"

// Downloads one large file, a program or a patch package, and goes on where an earlier attempt has ended. It may first
// ask the player whether he wants so many bytes on this network. Its failures are reported to the monitoring service.
class BreakPointDownload : public Downloader {
  CLASS(BreakPointDownload, Downloader);
  static constexpr int32_t TIMEOUT = 6000;  // ms until an answer begins
  TEXT_CONSTANT(URL_APK, ".apk");
  TEXT_CONSTANT(URL_PKG, ".pkg");

  FIELD(0, UrlCallback, onCompleted);  // whether it is the right file, only its digest tells
  FIELD(0, int64_t, totalFileSize);
  FIELD(0, int64_t, bytesDownloaded);  // when the transfer began
  FIELD(0, int64_t, needDownloadSize);

  // Waits for the host to state the size. A file that is complete already is told at once.
  void Download(const std::string& url, const std::string& localAbsPath, bool isShowProgress, int32_t currentFileNum,
                int32_t totalFileCount, const UrlCallback& onCompleted, const UrlCallback& onFail);
  void DownloadContinue();  // without asking
  void Clear() override;
  void StopThread();  // closes the readout
  void onCompleted2();
  void onFail2();

  void HandlerError(const std::string& msg);
  void ApmUpload(const std::string& url, const std::string& msg);

  // The question about the size, and the one after the network settings
  void OnSetNetwork(bool result);
  void OnKeepCheckNetWork(bool result);
  void CheckNetWork();

 private:
  FileFetch fetch() const;
  bool needsConsent() const;
  void askForConsent();
  void onTransferred(const std::string& wrongLength);  // empty when the length is right
  void onTransferFailed(const std::string& error);
};
