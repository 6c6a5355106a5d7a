/*
 * Downloads by two routes. The callback loaders start a web request and answer when it is done;
 * load() serves most of them, with failureOf() judging the answer and firstTextIn() unpacking
 * bundles. DownloadGzipData blocks its caller instead, and DownloadGzipString builds on it,
 * turning to load() when the body is empty. Null and empty Bytes mean different things throughout,
 * so keep them apart.
 */
#include "loading/HttpWrappr.h"

#include "core/log/DriverLogger.h"
#include "engine/assets/assets.h"
#include "engine/assets/Bundle.h"
#include "engine/system/web.h"
#include "kernel/format.h"
#include "kernel/text.h"
#include "storage/ResLoader.h"

namespace Init::Update {

namespace {

// Why the file is not complete; none when it is.
Text failureOf(const eng::WebRequest& request) {
  constexpr int kLocalFile = 0, kOk = 200;
  // Tested before the code, because a code of 0 passes below: a local file has no HTTP status.
  if (request.netError) return request.error;
  if (request.code == kOk || request.code == kLocalFile) return {};
  return "responseCode:" + toText(request.code);
}

// These four bytes open a zip archive, so any zip counts as a bundle here.
bool isBundle(std::string_view bytes) { return bytes.starts_with("PK\3\4"); }

std::string firstTextIn(const std::string& bytes) {
  if (auto bundle = eng::Bundle::fromBytes(bytes))
    for (auto& name : bundle->names())
      if (auto text = bundle->load<eng::TextAsset>(name)) return text->bytes;
  // load() catches this and answers with the error, so a bundle without a text is a failed
  // download.
  throw MissingKey("the asset bundle has no text");
}

void load(const std::string& url, bool isBytes, const char* failureLine, HttpWrappr::Data1Answer callback) {
  eng::web().get(url)->then([=](eng::AnyOp* done) {
    if (callback.dead()) return;
    const auto& request = *static_cast<eng::WebRequest*>(done);
    try {
      const Text error = failureOf(request);
      const bool isPacked = !error && !isBytes && isBundle(request.body);
      // After a failed request the body still goes along with the error; only the catch below
      // answers with null data. The callback runs inside the try, which is why an Error it throws
      // leads to a second call.
      callback(url, isPacked ? firstTextIn(request.body) : request.body, request.body, error);
    } catch (const Error& e) {
      DriverLogger::Error(fmt(failureLine, url, e.message()));
      callback(url, {}, {}, e.describe());
    }
  });
}

}  // namespace

void HttpWrappr::LoadConfigContent(const std::string& url, TextAnswer callback) {
  ResLoader::LoadConfigContent(url, std::move(callback));
}

void HttpWrappr::LoadWwwData1(const std::string& filePath, Data1Answer callback, bool isBytes) {
  load(filePath, isBytes, "Exception: 文件:{0} LoadBytes1 [Fail],reason:{1}", std::move(callback));
}

void HttpWrappr::LoadWwwData(const std::string& filePath, DataAnswer callback, bool isBytes) {
  load(filePath, isBytes, "文件:{0} LoadBytes [Fail],reason:{1}",
       [=](const std::string& url, const Bytes& data, const Bytes& srcData, const Text& error) {
         // A failed request has an error and a body, and becomes two empty values. After an
         // exception data is null and is passed on as null.
         const bool isFailed = error && data;  // after an exception there is neither
         isFailed ? callback(url, "", "") : callback(url, data, srcData);
       });
}

void HttpWrappr::LoadWwwDataForSpecial(const std::string& filePath,
                                       Callback<void(const std::string&, const Bytes&)> callback) {
  eng::web().get(filePath)->then([=](eng::AnyOp* done) {
    const auto& request = *static_cast<eng::WebRequest*>(done);
    // Null stands for a failure; a complete but empty file gives Bytes of length 0.
    callback.callIfAlive(filePath, failureOf(request) ? Bytes() : Bytes(request.body));
  });
}

Bytes HttpWrappr::DownloadGzipData(const std::string& url) {
  try {
    return eng::fetch("GET", url, {.timeout = 3, .readTimeout = 3}).body;
  } catch (const Error& e) {
    eng::error("DownloadGzipData Error:url=" + url + ",error=" + e.message());
    return {};
  }
}

void HttpWrappr::DownloadGzipString(const std::string& url, TextAnswer callback) {
  const Bytes bytes = DownloadGzipData(url);
  // Null means that the fetch threw. The callback then runs before this method returns, as it does
  // for a body with content.
  if (!bytes) {
    const std::string reason = "the download failed";
    DriverLogger::Error(fmt("文件:{0} LoadBytes [Fail],reason:{1}", url, reason));
    return callback(url, {}, reason);
  }
  // An empty body is no failure yet: the address is asked for once more through load(), and the
  // callback runs later.
  if (!bytes->empty()) return callback(url, validText(*bytes), "");
  load(url, false, "文件:{0} LoadText [Fail],reason:{1}",
       [=](const std::string&, const Bytes& data, const Bytes&, const Text& error) {
         data ? callback(url, validText(error ? "" : *data), "") : callback(url, {}, error);
       });
}

}  // namespace Init::Update
