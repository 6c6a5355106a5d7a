/*
 * Takes one download from the size probe to the final callback. Download stores the request and
 * asks for the length on the calling thread; DownloadContinue compares it with the bytes on disk
 * and starts the worker. The player's consent may come in between, so the fields must hold until
 * he answers. A thrown error leads through HandlerError to the confirm box, a wrong length
 * straight to onFail.
 */
#include "update/BreakPointDownload.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "engine/system/files.h"
#include "engine/system/mail.h"
#include "engine/system/Socket.h"
#include "engine/system/workers.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/bootTexts.h"
#include "loading/ConfirmBox.h"
#include "net/HttpUtils.h"
#include "storage/SystemConfig.h"
#include "update/updateHelp.h"

DESCRIBE(BreakPointDownload)

void BreakPointDownload::Download(const std::string& url, const std::string& localAbsPath, bool isShowProgress,
                                  int32_t currentFileNum, int32_t totalFileCount, const UrlCallback& onCompleted,
                                  const UrlCallback& onFail) {
  SCRIPTED(Download, url, localAbsPath, isShowProgress, currentFileNum, totalFileCount, onCompleted, onFail);
  this->url = url;
  this->localAbsPath = localAbsPath;
  this->isShowProgress = isShowProgress;
  this->currentFileNum = currentFileNum;
  this->totalFileCount = totalFileCount;
  this->onCompleted = onCompleted;
  this->onFail = onFail;
  bytesDownloaded = 0;
  try {
    FileFetch probe = fetch();
    probe.askLength("HEAD");
    totalFileSize = needDownloadSize = probe.total;
    // From here the way on leads through OnSetNetwork, once the player has answered.
    if (needsConsent()) return askForConsent();
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("文件：{0}下载失败!reason:{1}", url, e.describe()));
    return HandlerError(e.message());
  }
  DownloadContinue();
}

// Built from the fields at the time of the call. The 6000 ms of TIMEOUT become 6 s for the answer
// to begin and 60 s for reading.
FileFetch BreakPointDownload::fetch() const {
  return {.url = url,
          .path = localAbsPath,
          .total = totalFileSize,
          .timeout = TIMEOUT / 1000.0,
          .readTimeout = TIMEOUT / 100.0};
}

void BreakPointDownload::Clear() {
  SCRIPTED(Clear);
  Downloader::Clear();
  onCompleted = {};
  totalFileSize = bytesDownloaded = 0;
}

// ---- the player's consent

bool BreakPointDownload::needsConsent() const {
  if (SystemConfig::GetValueInCfg("IsHidePkgConfirm") == "1") return false;
  const std::string limit = SystemConfig::GetValueInCfg("PkgConfirmSize");  // KiB
  // Without a configured limit only mobile data asks, and only above 4 MiB, which is 4194304
  // bytes.
  if (limit.empty()) return update::isOnMobileData() && totalFileSize > 4 << 20;
  // A limit of 10240 means 10 MiB, and a file of just that size passes unasked. The product is
  // taken in 64 bits, since 2097152 KiB would already overflow 32.
  if (totalFileSize <= int64_t(parse<int32_t>(limit)) * 1024) return false;
  const bool isLocal = eng::reachability() == eng::Reachability::ReachableViaLocalAreaNetwork;
  return update::isOnMobileData() || (isLocal && SystemConfig::GetValueInCfg("IsCloseWifiPkgCheck") != "1");
}

void BreakPointDownload::askForConsent() {
  // The size is told in MiB: 157286400 bytes give 150.
  const std::string question = bootTip(12, fmt("{0:f2}", float(totalFileSize) / (1 << 20)));
  ConfirmBox::Instance->Show(question, bind(this, &BreakPointDownload::OnSetNetwork), bootText(13), bootText(10), true);
}

void BreakPointDownload::OnSetNetwork(bool result) {
  SCRIPTED(OnSetNetwork, result);
  result ? DownloadContinue() : update::openNetworkSettings(bind(this, &BreakPointDownload::OnKeepCheckNetWork));
}

void BreakPointDownload::OnKeepCheckNetWork(bool result) {
  SCRIPTED(OnKeepCheckNetWork, result);
  result ? CheckNetWork() : eng::quit();
}

void BreakPointDownload::CheckNetWork() {
  SCRIPTED(CheckNetWork);
  update::logNetwork();
  // Still on mobile data, the question comes back without a look at the size, until the player
  // agrees, changes the network or quits.
  update::isOnMobileData() ? askForConsent() : DownloadContinue();
}

// ---- the transfer

void BreakPointDownload::DownloadContinue() {
  SCRIPTED(DownloadContinue);
  // The worker gets its own copy, so it doesn't read the fields of this object while the main
  // thread may change them.
  const FileFetch wanted = fetch();
  bytesDownloaded = wanted.present();
  // With 400 of 1000 bytes on disk, 600 remain.
  needDownloadSize = totalFileSize - bytesDownloaded;
  LoggerHelper::Info(fmt("[断点续传] 文件:{0},总字节:{1}-已下载字节:{2}=需下载字节:{3}", url, totalFileSize,
                         bytesDownloaded, needDownloadSize));
  if (wanted.isThere()) return onCompleted2();
  openReadout(bytesDownloaded, totalFileSize);
  transfer_.start(
      [fetch = wanted](std::stop_token stop, const FileFetch::Progress& progress) mutable {
        fetch.stop = stop;
        // A wrong length isn't an exception but a result: the size on disk as text. Even a missing
        // file gives "0", so an empty text can only mean success.
        return fetch.run(progress) ? "" : toText(fetch.present());
      },
      {bind(this, &BreakPointDownload::onTransferred), bind(this, &BreakPointDownload::onTransferFailed),
       bind(this, &BreakPointDownload::showProgress)});
}

void BreakPointDownload::onTransferred(const std::string& wrongLength) {
  if (wrongLength.empty()) {
    LoggerHelper::Info(
        fmt("[断点续传] 文件:{0}下载[OK],下载字节:{1},总字节:{2}", url, needDownloadSize, totalFileSize));
    return soon(bind(this, &BreakPointDownload::onCompleted2));
  }
  LoggerHelper::Info(fmt("[断点续传] 文件:{0}下载[Fail],本地文件字节:{1},总字节:{2}", url, wrongLength, totalFileSize));
  // No box here: onFail2 tells the owner, who decides about another attempt.
  soon(bind(this, &BreakPointDownload::onFail2));
}

void BreakPointDownload::onTransferFailed(const std::string& error) {
  LoggerHelper::Error(fmt("文件:{0}下载[Fail],reason:{1}", url, error));
  HandlerError(error);
}

void BreakPointDownload::onCompleted2() {
  SCRIPTED(onCompleted2);
  // The readout stays open; closing it is left to StopThread or Dispose.
  tell(onCompleted);
}

void BreakPointDownload::onFail2() {
  SCRIPTED(onFail2);
  fail();
}

void BreakPointDownload::StopThread() {
  SCRIPTED(StopThread);
  closeReadout();
}

// ---- failures

void BreakPointDownload::HandlerError(const std::string& msg) {
  SCRIPTED(HandlerError, msg);
  LoggerHelper::Info("[断点续传] 失败：" + msg);
  ApmUpload(url, msg);
  // Serves the probe and the transfer alike. Text 16 stands in when the host doesn't have the
  // file; a yes in the box ends in onFail, a no quits.
  ShowConfirm(downloadFailureText(msg, 16));
}

// Waits for the name service.
static std::string withHostAddress(const std::string& msg, const std::string& url) {
  try {
    // Split at the slashes, an address has its host as the third piece; at() throws if there is
    // none, and the message then stays as it was. Of host:8080 the part before the colon is looked
    // up; without a colon the whole piece.
    const std::string authority = split(url, "/").at(2);
    return msg + "，解析ip=" + eng::resolve(authority.substr(0, authority.rfind(':'))).at(0).text;
  } catch (const std::exception& e) {
    LoggerHelper::Info(std::string("补丁url解析异常 ") + e.what());
    return msg;
  }
}

void BreakPointDownload::ApmUpload(const std::string& url, const std::string& msg) {
  SCRIPTED(ApmUpload, url, msg);
  // The query is cut off and case ignored, so "Game.APK?v=2" counts as a program. Files with
  // neither ending aren't reported.
  const std::string file = lower(url.substr(0, url.find('?')));
  if (!file.ends_with(URL_APK) && !file.ends_with(URL_PKG)) return;
  const int32_t code = file.ends_with(URL_APK) ? 1006 : 1004;
  // The name lookup may take long, so a worker does it; the sending goes back to the main thread.
  eng::work([=] {
    const std::string detail = withHostAddress(msg, url);
    eng::post([=] { HttpUtils::send(code, fmt("url:{0},msg:{1}", url, detail)); });
  });
}
