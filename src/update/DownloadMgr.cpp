/*
 * Fetches texts and files over HTTP and hands them over as results or through callbacks. The
 * manager's static file calls make a DownloadModule for the one call, while the module's
 * AsyncDownloadString leans on the manager's. AsyncDownloadFile lets FileFetch complete a partial
 * file, and the manager's version puts a digest check between the end of the transfer and the
 * caller's onFinished. The blocking calls hold up whatever thread they are made on.
 */
#include "update/DownloadMgr.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/system/web.h"
#include "kernel/format.h"
#include "kernel/formats/gzip.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/textFile.h"
#include "storage/xml/XMLParser.h"
#include "update/FileFetch.h"
#include "update/Updater.h"

DESCRIBE(DownloadModule, DownloadUnit, DownloadMgr)

OPEN_NEW(DownloadUnit, std::string, std::string, std::string, DownloadModule::OnProcessing,
         DownloadModule::TextCallback, DownloadModule::TextCallback);

// Callers give onFinished before onError, but the fields are declared the other way round; the
// list follows the fields, because C++ initialises in that order.
DownloadUnit::DownloadUnit(std::string url, std::string localAbsPath, std::string remoteMD5,
                           DownloadModule::OnProcessing onProcessing, TextCallback onFinished, TextCallback onError)
    : URL(std::move(url)),
      LocalAbsPath(std::move(localAbsPath)),
      MD5(std::move(remoteMD5)),
      OnProcessing(std::move(onProcessing)),
      OnError(std::move(onError)),
      OnFinished(std::move(onFinished)) {}

// ---- DownloadModule

std::string DownloadModule::SyncDownloadString(const std::string& url) {
  SCRIPTED(SyncDownloadString, url);
  return textOfFile(eng::fetch("GET", url).body);
}

void DownloadModule::SyncDownloadString(const std::string& url, const TextCallback& callback) {
  SCRIPTED(SyncDownloadString, url, callback);
  // The callback runs before this call returns; a failed request throws past it.
  callback.callIfAlive(SyncDownloadString(url));
}

void DownloadModule::AsyncDownloadString(const std::string& url, const TextCallback& callback) {
  SCRIPTED(AsyncDownloadString, url, callback);
  // With an empty onError, the callback hears of a success and nothing reports a failure.
  DownloadMgr::AsyncDownloadString(url, callback, {});
}

std::string DownloadModule::SyncDownloadFile(const std::string& url, const std::string& localAbsPath) {
  SCRIPTED(SyncDownloadFile, url, localAbsPath);
  // The first attempt takes the file as text, packed if the host likes. It gives "" after a
  // failure too, so the second request below also serves as a retry, and an error of that one
  // reaches the caller.
  const std::string text = DownloadGzipString(url);
  text.empty() ? eng::replaceFile(localAbsPath, eng::fetch("GET", url).body) : XMLParser::SaveText(localAbsPath, text);
  return text;
}

void DownloadModule::AsyncDownloadFile(const std::string& url, const std::string& localAbsPath,
                                       const OnProcessing& onProcessing, const TextCallback& onFinished,
                                       const TextCallback& onError) {
  SCRIPTED(AsyncDownloadFile, url, localAbsPath, onProcessing, onFinished, onError);
  const auto progress = [&](int64_t done, int64_t total) {
    // Equality is tested first, so 0 of 0 counts as finished and gives 100. Otherwise 300 of 1200
    // gives 0.25, and a total that isn't above 0 gives 0.
    const float part = done == total ? 100 : total > 0 ? float(done) / float(total) : 0;
    // The callback takes 32-bit counts: beyond 2147483647 bytes they stand still, while the share
    // is still reckoned from the full values.
    const auto count = [](int64_t bytes) { return int32_t(std::min<int64_t>(bytes, INT32_MAX)); };
    onProcessing.callIfAlive(count(done), count(total), part, url);
  };
  try {
    FileFetch fetch{.url = url, .path = localAbsPath, .readTimeout = 6};
    // Asked with GET, but askLength turns away the first chunk, so the body isn't loaded for it.
    fetch.askLength("GET");
    LoggerHelper::Debug(
        fmt("文件:{0},需下载字节数:{1},文件总字节数:{2}", url, fetch.total - fetch.present(), fetch.total));
    // A complete file is reported as finished without a transfer. One with a stated length of 0
    // still goes through run(), which opens it with Truncate.
    if (fetch.isThere() && fetch.total > 0)
      progress(fetch.total, fetch.total);
    else if (!fetch.run(progress))
      throw FileError("the transfer has ended at another length than the stated one");
    onFinished.callIfAlive(localAbsPath);
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("[HttpLoad] 文件：{0}加载失败!reason:{1}", url, e.describe()));
    onError.callIfAlive(url);
  }
}

Bytes DownloadModule::DownloadGzipData(const std::string& url) {
  SCRIPTED(DownloadGzipData, url);
  LoggerHelper::Info(url);
  try {
    const auto answer =
        eng::fetch("GET", url, {.headers = {{"Accept-Encoding", "gzip"}}, .timeout = 3, .readTimeout = 3});
    // The host is free to ignore the offer of gzip, so its answer decides whether there is
    // anything to unpack.
    const bool isPacked = contains(lower(eng::fieldOf(answer.headers, "Content-Encoding")), "gzip");
    return isPacked ? gunzip(answer.body) : answer.body;
  } catch (const Error& e) {
    // The caller can't tell this from an empty file: both give no bytes.
    eng::error("DownloadGzipData Error:url=" + url + ",error=" + e.message());
    return {};
  }
}

std::string DownloadModule::DownloadGzipString(const std::string& url) {
  SCRIPTED(DownloadGzipString, url);
  return validText(DownloadGzipData(url).view());
}

void DownloadModule::UploadFile(const std::string& localAbsPath, const std::string& url) {
  SCRIPTED(UploadFile, localAbsPath, url);
  try {
    // The whole file is held in memory while it is sent. An HttpError ends here; any other
    // exception goes on to the caller.
    eng::fetch("PUT", url, {.body = eng::readFile(localAbsPath)});
  } catch (const eng::HttpError& e) {
    eng::print(e.message());
  }
}

// ---- DownloadMgr

std::string DownloadMgr::SyncDownloadString(const std::string& url) {
  SCRIPTED_STATIC(DownloadMgr, SyncDownloadString, url);
  return make<DownloadModule>()->SyncDownloadString(url);
}

void DownloadMgr::SyncDownloadString(const std::string& url, const TextCallback& callback,
                                     const Callback<void()>& onError) {
  SCRIPTED_STATIC(DownloadMgr, SyncDownloadString, url, callback, onError);
  std::string text;
  try {
    text = SyncDownloadString(url);
  } catch (const eng::HttpError&) {
    return onError.callIfAlive();
  }
  // Called outside the try, so that an HttpError from the callback itself isn't taken for a failed
  // download.
  callback.callIfAlive(text);
}

void DownloadMgr::AsyncDownloadString(const std::string& url, const TextCallback& callback,
                                      const Callback<void()>& onError) {
  SCRIPTED_STATIC(DownloadMgr, AsyncDownloadString, url, callback, onError);
  // The call returns at once, so the lambda keeps its own copies of both callbacks.
  eng::web().get(url)->then([=](eng::AnyOp* operation) {
    const auto& request = static_cast<eng::WebRequest&>(*operation);
    request.failed() ? onError.callIfAlive() : callback.callIfAlive(textOfFile(request.body));
  });
}

void DownloadMgr::AsyncDownloadStringForMainThread(const std::string& url, const TextCallback& callback,
                                                   const Callback<void()>& onError) {
  SCRIPTED_STATIC(DownloadMgr, AsyncDownloadStringForMainThread, url, callback, onError);
  // AsyncDownloadString already answers on the main thread, so there is nothing to add.
  AsyncDownloadString(url, callback, onError);
}

std::string DownloadMgr::SyncDownloadFile(const std::string& url, const std::string& localAbsPath) {
  SCRIPTED_STATIC(DownloadMgr, SyncDownloadFile, url, localAbsPath);
  return make<DownloadModule>()->SyncDownloadFile(url, localAbsPath);
}

void DownloadMgr::AsyncDownloadFile(const std::string& url, const std::string& localAbsPath,
                                    const std::string& remoteMD5, const OnProcessing& onProcessing,
                                    const TextCallback& onFinished, const TextCallback& onError) {
  SCRIPTED_STATIC(DownloadMgr, AsyncDownloadFile, url, localAbsPath, remoteMD5, onProcessing, onFinished, onError);
  // Captures by reference, which holds only because the module's call waits and runs this before
  // it returns. A file that was complete beforehand passes through here too.
  const auto check = [&](const std::string& path) {
    // An empty digest skips the comparison. After a mismatch onError gets the address, just as
    // after a failed transfer.
    const bool isGood = remoteMD5.empty() || Updater::keepIfMatching(path, remoteMD5, url, Updater::kWrongDigest);
    isGood ? onFinished.callIfAlive(path) : onError.callIfAlive(url);
  };
  make<DownloadModule>()->AsyncDownloadFile(url, localAbsPath, onProcessing, check, onError);
}

void DownloadMgr::AsyncDownloadFile(const Texts& url, const Texts& localAbsPath, const Texts& remoteMD5,
                                    const OnProcessing& onProcessing, const TextCallback& onFinished,
                                    const TextCallback& onError) {
  SCRIPTED_STATIC(DownloadMgr, AsyncDownloadFile, url, localAbsPath, remoteMD5, onProcessing, onFinished, onError);
  // Tested before the first transfer, so a short list starts nothing. Surplus paths or digests are
  // ignored.
  if (localAbsPath.size() < url.size() || remoteMD5.size() < url.size())
    throw IndexError("each address needs its file and its digest");
  // Each call waits, so the files come one after another. A failed transfer goes to onError, and
  // the next address still has its turn.
  for (size_t i = 0; i < url.size(); i++)
    AsyncDownloadFile(url[i], localAbsPath[i], remoteMD5[i], onProcessing, onFinished, onError);
}
