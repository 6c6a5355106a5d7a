/*
 * Fetches one thing at a time, either a file to disk or a body in memory. Each request first
 * passes SetDownloadInfo, which refuses it while another runs, then stores its callback and starts
 * transfer_ with a function for the other thread. The handlers bound to transfer_ pass on the
 * outcome. A failed file leads to a box for the player, a failed or empty body straight to fail.
 */
#include "update/WebClientDownload.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "engine/system/web.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "storage/textFile.h"

DESCRIBE(WebClientDownload)

bool WebClientDownload::SetDownloadInfo(const std::string& url, const std::string& localAbsPath, bool isShowProgress,
                                        int32_t currentFileNum, int32_t totalFileCount, const UrlCallback& onFail) {
  SCRIPTED(SetDownloadInfo, url, localAbsPath, isShowProgress, currentFileNum, totalFileCount, onFail);
  // The refusal comes before a field is touched, and callers return on false before they set their
  // callback, so the running transfer keeps its address and callbacks.
  if (transfer_.isRunning()) {
    LoggerHelper::Debug(fmt("正在进行Web下载:{0} 请稍后", this->url));
    return false;
  }
  this->url = url;
  this->localAbsPath = localAbsPath;
  this->isShowProgress = isShowProgress;
  this->currentFileNum = currentFileNum;
  this->totalFileCount = totalFileCount;
  this->onFail = onFail;
  uri = SystemConfig::GetRandomUrl(url);
  openReadout(0, 0);
  return true;
}

void WebClientDownload::RemoveEvents() {
  SCRIPTED(RemoveEvents);
  stop();
}

void WebClientDownload::Clear() {
  SCRIPTED(Clear);
  Downloader::Clear();
  onFileCompleted = {};
  onDataCompleted = {};
  onStringCompleted = {};
}

// ---- files

static void fetchBeside(const std::string& url, const std::string& path, std::stop_token stop,
                        const FileFetch::Progress& progress) {
  // The data grows under another name, so a file under the real name is a finished one; moveFile
  // gives it that name at the end.
  FileFetch fetch{.url = url, .path = path + ".part", .timeout = 100, .stop = stop};
  // Only a part left from before needs the length, to tell whether it can be continued.
  if (eng::fileExists(fetch.path)) fetch.askLength("GET");
  if (!fetch.run(progress)) {  // what lay there was the beginning of another file
    // The length that was asked for the old part is dropped, so that the second run does not rest
    // on it.
    fetch.total = FileFetch::kUnknown;
    fetch.run(progress);
  }
  eng::moveFile(fetch.path, path);
}

void WebClientDownload::AsyncDownloadFile(const std::string& url, const std::string& localAbsPath, bool isShowProgress,
                                          int32_t currentFileNum, int32_t totalFileCount,
                                          const UrlCallback& onCompleted, const UrlCallback& onFail) {
  SCRIPTED(AsyncDownloadFile, url, localAbsPath, isShowProgress, currentFileNum, totalFileCount, onCompleted, onFail);
  if (!SetDownloadInfo(url, localAbsPath, isShowProgress, currentFileNum, totalFileCount, onFail)) return;
  onFileCompleted = onCompleted;
  // The function gets copies of address and path, as the other thread must not read fields that
  // belong to this object.
  transfer_.start(
      [address = uri, localAbsPath](std::stop_token stop, const FileFetch::Progress& progress) {
        fetchBeside(address, localAbsPath, stop, progress);
        return "";
      },
      {bind(this, &WebClientDownload::onFileArrived), bind(this, &WebClientDownload::onFileFailed),
       bind(this, &WebClientDownload::showProgress)});
}

// Not told at once: the receiver may ask for the next file straight away, and SetDownloadInfo
// would refuse it if this transfer still counted as running.
void WebClientDownload::onFileArrived(const std::string&) { soon(bind(this, &WebClientDownload::tellFile)); }
void WebClientDownload::tellFile() { tell(onFileCompleted); }

void WebClientDownload::onFileFailed(const std::string& error) {
  LoggerHelper::Info(fmt("WebClient下载文件失败:{0}", url));
  HandlerError(error);
}

void WebClientDownload::HandlerError(const std::string& msg) {
  SCRIPTED(HandlerError, msg);
  LoggerHelper::Info("[断点续传] 失败：" + msg);
  ShowConfirm(downloadFailureText(msg, 1));
}

// ---- bytes and texts

void WebClientDownload::AsyncDownloadData(const std::string& url, bool isShowProgress, const DataCallback& onCompleted,
                                          const UrlCallback& onFail) {
  SCRIPTED(AsyncDownloadData, url, isShowProgress, onCompleted, onFail);
  // A body has no path, and it counts as file 1 of 1.
  if (!SetDownloadInfo(url, "", isShowProgress, 1, 1, onFail)) return;
  onDataCompleted = onCompleted;
  fetchBody(&WebClientDownload::takeData);
}

void WebClientDownload::AsyncDownloadString(const std::string& url, bool isShowProgress,
                                            const TextCallback& onCompleted, const UrlCallback& onFail) {
  SCRIPTED(AsyncDownloadString, url, isShowProgress, onCompleted, onFail);
  if (!SetDownloadInfo(url, "", isShowProgress, 1, 1, onFail)) return;
  onStringCompleted = onCompleted;
  fetchBody(&WebClientDownload::takeText);
}

void WebClientDownload::fetchBody(void (WebClientDownload::*take)(const std::string&)) {
  // Serves both kinds of body; `take` is the method that receives it. No handler for progress is
  // given, so the job reports none.
  transfer_.start(
      [address = uri](std::stop_token stop, auto&) { return eng::fetch("GET", address, {.stop = stop}).body; },
      {bind(this, take), bind(this, &WebClientDownload::onBodyFailed)});
}

void WebClientDownload::takeData(const std::string& body) {
  // An empty body counts as a failure even if the request succeeded. The address is passed as a
  // copy, because the receiver may start another download, which overwrites the field.
  body.empty() ? fail() : onDataCompleted.callIfAlive(std::string(url), body);
}

void WebClientDownload::takeText(const std::string& body) {
  // In contrast to takeData, the bytes pass through textOfFile before they are handed on.
  body.empty() ? fail() : onStringCompleted.callIfAlive(std::string(url), textOfFile(body));
}

void WebClientDownload::onBodyFailed(const std::string& error) {
  LoggerHelper::Error(fmt("文件:{0}下载失败,reason:{1}", url, error));
  fail();
}
