/*
 * Downloads a text or a byte file from the main CDN domain and, if Driver::openCDNBak allows it,
 * once more from the backup domain when that fails. A Kind supplies the request and the log lines,
 * and its request brings every result into the form of Arrived, so download() treats both alike.
 * Failed tries go through SendErrorCodeByType() while a backup is in use, and failedSources_ keeps
 * it from repeating itself.
 */
#include "boot/Driver.h"
#include "boot/startErrors.h"
#include "boot/UpdateMgr.h"
#include "core/log/DriverLogger.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "loading/HttpWrappr.h"
#include "storage/cdn.h"

namespace Init::Update {

struct UpdateMgr::Kind {
  void (*request)(const std::string& url, Answer answer);
  // Formats sharing one numbering: {0} address, {1} milliseconds, {2} backup address, {3} error. A
  // line may leave some out.
  const char *start, *mainLoaded, *mainFailed, *backupLoaded, *backupFailed;
};

constinit const UpdateMgr::Kind UpdateMgr::kText{
    [](const std::string& url, Answer answer) {
      HttpWrappr::LoadConfigContent(url, [=](const std::string& url, const Text& content, const Text& errorMsg) {
        // An empty text counts as a failure, even without an error message, and so leads to the
        // backup.
        answer({url, content.str(), "", errorMsg, !content.isEmpty()});
      });
    },
    "[UpdateMgr.DownloadCdnResources()]: 准备下载CDN文件:{0} [Start]",
    "[UpdateMgr.DownloadCdnResources()] : 下载主域名CDN文件:{0}[OK],cost:{1}ms",
    "[UpdateMgr.DownloadCdnResources()] : 主域名下载文件:{0} 内容为空[Fail],cost:{1}, 启动备用cdn域名下载,url={2}",
    "[UpdateMgr.DownloadCdnResources()] : 备用域名下载CDN文件:{0}[OK],cost:{1}ms",
    "[UpdateMgr.DownloadCdnResources()] : 备用域名下载文件:{0} 内容为空[Fail],cost:{1} "};

constinit const UpdateMgr::Kind UpdateMgr::kBytes{
    [](const std::string& url, Answer answer) {
      auto take = [=](const std::string& url, const Bytes& data, const Bytes& srcData, const Text& errorMsg) {
        // Here the error message alone decides. Data that comes with an error is dropped, which
        // onGameLoaderLoaded() then sees as empty.
        answer({url, errorMsg ? "" : std::string(data.view()), std::string(srcData.view()), errorMsg, !errorMsg});
      };
      HttpWrappr::LoadWwwData1(url, take, false);
    },
    "[UpdateMgr.DownloadCdnResources2Bytes()]: 准备下载CDN文件:{0} [Start]",
    "[UpdateMgr.DownloadCdnResources2Bytes()] : 下载主域名CDN文件:{0}[OK],cost:{1}ms",
    "[UpdateMgr.DownloadCdnResources2Bytes()] : 主域名下载文件:{0} 内容为空[Fail],cost:{1}ms, "
    "启动备用cdn域名下载,errorMsg1={3}",
    "[UpdateMgr.DownloadCdnResources2Bytes()] : 备用域名下载CDN文件:{0}[OK],cost:{1}ms",
    "[UpdateMgr.DownloadCdnResources2Bytes()] : 备用域名下载文件:{0} 内容为空[Fail],cost:{1}ms,errorMsg2={3}"};

std::string UpdateMgr::GetRandomUrl(const std::string& url) {
  return uncachedUrl(url, Driver::cdnName, Driver::cdnRandomName);
}
std::string UpdateMgr::GetBakUrl(const std::string& url) {
  return moveToBase(url, Driver::cdnName, Driver::cdnBakName);
}

// Nobody else would notice that the start stands still.
void UpdateMgr::deliver(const Answer& answer, const Arrived& arrived) {
  try {
    answer(arrived);
  } catch (const Error& e) {
    failStart(e);
  }
}

// Without a backup, answer gets any result, failures included. With one, it gets complete results
// only, and defeated gets the failure of the second try.
void UpdateMgr::download(const Kind& kind, const std::string& url, Source source, Answer answer, Answer defeated) {
  auto request = [&kind, self = Handle<UpdateMgr>(this)](const std::string& url, Answer answer) {
    self->attemptTime_ = eng::tickMs();
    kind.request(url, [=](const Arrived& arrived) {
      // An answer that arrives after the manager is gone is dropped.
      if (self) deliver(answer, arrived);
    });
  };
  // Each request resets attemptTime_, so the cost of the backup doesn't include the main domain's:
  // after 4000 ms of failure, a backup of 500 ms logs 500.
  auto cost = [this] { return eng::tickMs() - attemptTime_; };
  const std::string mainUrl = GetRandomUrl(url);
  DriverLogger::Info(fmt(kind.start, mainUrl));
  if (!Driver::openCDNBak) return request(mainUrl, answer);

  auto fromBackup = [=, this, &kind](const Arrived& arrived) {
    if (arrived.isComplete) {
      DriverLogger::Info(fmt(kind.backupLoaded, arrived.url, cost()));
      return answer(arrived);
    }
    DriverLogger::Error(fmt(kind.backupFailed, arrived.url, cost(), "", arrived.errorMsg.view()));
    SendErrorCodeByType(source, true, arrived);
    // Noted after the report, or this very failure would be held back.
    failedSources_.push_back(source);
    defeated(arrived);
  };
  request(mainUrl, [=, this, &kind](const Arrived& arrived) {
    if (arrived.isComplete) {
      DriverLogger::Info(fmt(kind.mainLoaded, arrived.url, cost()));
      return answer(arrived);
    }
    const std::string backupUrl = GetBakUrl(arrived.url);
    DriverLogger::Error(fmt(kind.mainFailed, arrived.url, cost(), backupUrl, arrived.errorMsg.view()));
    SendErrorCodeByType(source, false, arrived);
    request(backupUrl, fromBackup);
  });
}

// Of the configurations on the way to "common.xml" only the first failure is reported.
void UpdateMgr::SendErrorCodeByType(Source source, bool isBackup, const Arrived& arrived) {
  // Relies on the order of Source. If both domains fail for Common, 9996 and 9994 are sent once
  // and its retries stay silent; VersionCommon and Other report each time. A main failure made
  // good by the backup isn't noted in the list.
  if (source <= Source::Common && std::ranges::count(failedSources_, source)) return;
  const int32_t code = isBackup ? 9994 : 9996;
  DriverLogger::Info(fmt("[UpdateMgr.SendErrorCodeByType()] : [{0}] 下载CDN文件: {1} [Fail],上报APM code = {2}",
                         isBackup ? "备用域名" : "主域名", arrived.url, code));
  reportStartError(code, fmt("文件下载错误: {0}, url: {1}", arrived.errorMsg.view(), arrived.url));
}

}  // namespace Init::Update
