/*
 * Reads texts, bytes, streams, bundles and pictures from built-in assets, local files, the
 * development host or the web, and hands them over as values or through callbacks. Local reads
 * switch to the host as soon as Loader::ip is set. Web loads that can show a progress bar run
 * through download(), which closes the bar before it delivers; pictures and configuration texts go
 * to the web layer directly. The two forms that save to disk share save().
 * DownloadCdnResources2Text builds on LoadConfigContent and tries a main address, then a backup.
 */
#include "storage/ResLoader.h"

#include "core/log/LoggerHelper.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/assets/assets.h"
#include "engine/assets/Bundle.h"
#include "engine/system/files.h"
#include "engine/system/web.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/DownloadProgress.h"
#include "loading/Loader.h"
#include "net/HttpUtils.h"
#include "storage/ConstString.h"
#include "storage/StringExternsions.h"
#include "storage/SystemConfig.h"
#include "storage/textFile.h"

DESCRIBE(ResLoader)

std::string ResLoader::LoadStringFromSystem(const std::string& fileName) {
  SCRIPTED_STATIC(ResLoader, LoadStringFromSystem, fileName);
  const std::string path = fmt("{0}{1}{2}/{3}", eng::writableDir(), ConstString::RutimeResource,
                               ConstString::RutimeResourceConfig, fileName);
  // The device copy wins over the built-in one. Built-in assets are looked up without folder and
  // extension, so "system_config.xml" falls back to "system_config".
  return eng::fileExists(path) ? StringExternsions::LoadFile(path)
                               : LoadStringFromResource(StringExternsions::TrimSuffix(fileName));
}

std::string ResLoader::LoadStringFromResource(const std::string& fileName) {
  SCRIPTED_STATIC(ResLoader, LoadStringFromResource, fileName);
  Bytes bytes = LoadByteFromResource(fileName);
  // The error is only logged; the method goes on and returns an empty text.
  if (!bytes) eng::error(fileName + " open error");
  return textOfFile(bytes.view());
}

Bytes ResLoader::LoadByteFromResource(const std::string& fileName) {
  SCRIPTED_STATIC(ResLoader, LoadByteFromResource, fileName);
  // An asset of another kind under that name counts as missing, too.
  auto text = cast<eng::TextAsset>(eng::resources().load(fileName));
  return text ? Bytes(text->bytes) : Bytes();
}

// ---- local files

static Bytes fromHost(const std::string& address, bool needsLength) {
  try {
    auto answer = eng::fetch("GET", address);
    // A negative length means that the host didn't state one. Byte loads treat that as a failure,
    // while text loads accept the body anyway.
    if (needsLength && answer.length < 0) return {};
    return answer.body;
  } catch (const Error&) {
    // A failed fetch leaves no trace in the log here; the caller just gets no bytes.
    return {};
  }
}
// No bytes become a null stream, so callers of both stream loaders must check before they read.
static Ref<MemoryStream> streamOf(Bytes bytes) { return bytes ? make<MemoryStream>(std::move(*bytes)) : nullptr; }

std::string ResLoader::LoadFile(const std::string& filePath) {
  SCRIPTED_STATIC(ResLoader, LoadFile, filePath);
  // With a host set, the path must be a full web address. StringExternsions::GetPath builds one
  // under the same condition.
  if (!Loader::ip.empty()) return textOfFile(fromHost(filePath, false).view());
  auto bytes = eng::readFileIfAny(filePath);
  if (!bytes) eng::error("不存在文件:" + filePath);
  return textOfFile(bytes.value_or(""));
}

Bytes ResLoader::LoadByteFile(const std::string& filePath) {
  SCRIPTED_STATIC(ResLoader, LoadByteFile, filePath);
  // Unlike LoadFile, this logs nothing when the file is missing; the empty result is the only
  // sign.
  if (!Loader::ip.empty()) return fromHost(filePath, true);
  auto bytes = eng::readFileIfAny(filePath);
  return bytes ? Bytes(std::move(*bytes)) : Bytes();
}

Ref<MemoryStream> ResLoader::LoadStream(const std::string& filePath) {
  SCRIPTED_STATIC(ResLoader, LoadStream, filePath);
  return streamOf(LoadByteFile(filePath));
}
Ref<MemoryStream> ResLoader::LoadStreamFromResource(const std::string& fileName) {
  SCRIPTED_STATIC(ResLoader, LoadStreamFromResource, fileName);
  return streamOf(LoadByteFromResource(fileName));
}

void ResLoader::WriterFile(const std::string& filePath, const std::string& content) {
  SCRIPTED_STATIC(ResLoader, WriterFile, filePath, content);
  // The added line end makes the file one byte longer than the content.
  // StringExternsions::SaveText writes a text without it.
  eng::replaceFile(filePath, content + "\n");
}

// ---- web requests

namespace {

// Starts a request and hands the finished one to `deliver`, whether it failed or not, so each
// caller has to judge the result itself.
void download(const std::string& url, bool isShowProgressBar, std::function<void(const eng::WebRequest&)> deliver) {
  auto request = eng::web().get(url);
  if (isShowProgressBar && DownloadProgress::instance) DownloadProgress::instance->Show(url, request);
  request->then([=](eng::AnyOp* done) {
    // The instance is looked up again, since the loading screen may have come or gone during the
    // request. The bar closes before the delivery, so a callback that starts the next download can
    // show its own. Passing the request lets the bar tell whose end this is.
    if (DownloadProgress::instance) DownloadProgress::instance->CloseFor(done);
    deliver(*static_cast<eng::WebRequest*>(done));
  });
}

std::string errorOf(const eng::WebRequest& request) {
  // A network error has its own text; otherwise the status is all there is to tell, such as
  // "responseCode:404".
  return request.netError ? request.error : "responseCode:" + toText(request.code);
}

void report(std::string_view task, const std::string& url, const Error& e) {
  constexpr int32_t kDeliveryFailed = 1114;
  const std::string message =
      fmt("文件加载:{0}[{1} Fail],reason:{2}, \nStackTrace:{3}", url, task, e.message(), e.stack());
  // The failure goes to the error report as well as to the log, unlike in logTextFailure, which
  // only logs.
  HttpUtils::reportError(kDeliveryFailed, message);
  LoggerHelper::Error(message);
}
void logTextFailure(const std::string& url, const Error& e) {
  LoggerHelper::Error(fmt("文本文件:{0} Load [Fail],reason:{1}", url, e.describe()));
}

void save(const std::string& url, const std::string& path, const ResLoader::SavedAnswer& callback, bool showBar) {
  download(url, showBar, [=](const eng::WebRequest& request) {
    // A failed request must not reach the disk: its body could replace a good file.
    if (request.failed()) {
      LoggerHelper::Error(fmt("文件:{0}[not found]", url));
      return callback.callIfAlive(false);
    }
    try {
      // Success is reported only after the file is in place. If writing throws, both the message
      // and the stack are logged and the callback gets false.
      eng::replaceFile(path, request.body);
      callback.callIfAlive(true);
    } catch (const Error& e) {
      LoggerHelper::Error(fmt("导出文件:{0}[Fail],message:{1}", url, e.message()));
      LoggerHelper::Error(fmt("导出文件:{0}[Fail],reseaon:{1}", url, e.stack()));
      callback.callIfAlive(false);
    }
  });
}

// A picture as it is, or the first one of a bundle.
Ref<eng::Texture> pictureIn(const std::string& bytes) {
  // The order matters: no bytes give no picture, a plain image is tried next, and only what can't
  // be decoded as one is opened as a bundle. In a bundle the first texture found is taken and the
  // other assets are passed over.
  if (bytes.empty()) return nullptr;
  if (auto picture = eng::Texture::decode(bytes)) return picture;
  if (auto bundle = eng::Bundle::fromBytes(bytes))
    for (auto& asset : bundle->loadAll())
      if (auto picture = cast<eng::Texture>(asset)) return picture;
  return nullptr;
}

}  // namespace

void ResLoader::LoadWwwBytes(const std::string& url, BytesAnswer callback, bool isShowProgressBar) {
  SCRIPTED_STATIC(ResLoader, LoadWwwBytes, url, callback, isShowProgressBar);
  // An empty address is answered at once, before this method returns, and no request is made. The
  // caller must be ready for its callback to run that early.
  if (url.empty()) return callback.callIfAlive(url, Bytes());
  download(url, isShowProgressBar, [=](const eng::WebRequest& request) {
    // The callback runs inside the try, so an error it throws is reported and leads to a second
    // call without bytes. A callback should therefore cope with being called twice.
    try {
      callback.callIfAlive(url, request.failed() ? Bytes() : Bytes(request.body));
    } catch (const Error& e) {
      report("LoadWww", url, e);
      callback.callIfAlive(url, Bytes());
    }
  });
}

void ResLoader::LoadAssetBundle(const std::string& url, BundleAnswer callback, bool isShowProgressBar) {
  SCRIPTED_STATIC(ResLoader, LoadAssetBundle, url, callback, isShowProgressBar);
  if (url.empty()) return callback.callIfAlive(url, nullptr);
  download(url, isShowProgressBar, [=](const eng::WebRequest& request) {
    try {
      const std::string name = StringExternsions::FileName(url);
      // The bundle is given the file name from the address. An empty body yields null without an
      // attempt to open it.
      callback.callIfAlive(url, request.body.empty() ? nullptr : eng::Bundle::fromBytes(request.body, name));
    } catch (const Error& e) {
      report("LoadWwwWithOutUnload", url, e);
      callback.callIfAlive(url, nullptr);
    }
  });
}

void ResLoader::LoadWwwBytes(const std::string& url, const std::string& localAbsPath, SavedAnswer callback,
                             bool isShowProgressBar) {
  SCRIPTED_STATIC(ResLoader, LoadWwwBytes, url, localAbsPath, callback, isShowProgressBar);
  save(url, localAbsPath, callback, isShowProgressBar);
}
void ResLoader::ExportGameLoaderBytes(const std::string& url, const std::string& localAbsPath, SavedAnswer callback,
                                      bool isShowProgressBar) {
  SCRIPTED_STATIC(ResLoader, ExportGameLoaderBytes, url, localAbsPath, callback, isShowProgressBar);
  save(url, localAbsPath, callback, isShowProgressBar);
}

void ResLoader::LoadWwwText(const std::string& url, TextAnswer callback, bool isShowProgressBar) {
  SCRIPTED_STATIC(ResLoader, LoadWwwText, url, callback, isShowProgressBar);
  download(url, isShowProgressBar, [=](const eng::WebRequest& request) {
    try {
      callback.callIfAlive(url, textOfFile(request.body));
    } catch (const Error& e) {
      logTextFailure(url, e);
      callback.callIfAlive(url, Text());
    }
  });
}

void ResLoader::LoadWwwText1(const std::string& url, ContentAnswer callback, bool isShowProgressBar) {
  SCRIPTED_STATIC(ResLoader, LoadWwwText1, url, callback, isShowProgressBar);
  download(url, isShowProgressBar, [=](const eng::WebRequest& request) {
    try {
      // Just one of text and error is filled in: a failure brings no text but a reason, a success
      // brings the text and no error.
      if (request.failed()) return callback.callIfAlive(url, Text(), errorOf(request));
      callback.callIfAlive(url, textOfFile(request.body), Text());
    } catch (const Error& e) {
      logTextFailure(url, e);
      callback.callIfAlive(url, Text(), e.message());
    }
  });
}

void ResLoader::LoadWwwTexture2D(const std::string& url, PictureAnswer callback) {
  SCRIPTED_STATIC(ResLoader, LoadWwwTexture2D, url, callback);
  // There is no choice of a progress bar here, so the request bypasses download().
  eng::web().get(url)->then([=](eng::AnyOp* done) {
    try {
      callback.callIfAlive(url, pictureIn(static_cast<eng::WebRequest*>(done)->body));
    } catch (const Error& e) {
      LoggerHelper::Error(fmt("文件:{0} Load [Fail],reason:{1}", url, e.describe()));
      callback.callIfAlive(url, nullptr);
    }
  });
}

void ResLoader::LoadConfigContent(const std::string& url, ContentAnswer callback) {
  SCRIPTED_STATIC(ResLoader, LoadConfigContent, url, callback);
  eng::web().get(url, {.timeout = 3, .expectContinue = true})->then([=](eng::AnyOp* done) {
    const auto& request = *static_cast<eng::WebRequest*>(done);
    const bool isFile = request.code == 0;  // a local one; a failed request is told by its error
    // Only status 200, or 0 for a local file, passes, and neither helps when there was a network
    // error. A 404 gives "responseCode:404" and no text, and so does any other status, even
    // another success code such as 204.
    if (request.netError || (request.code != 200 && !isFile))
      return callback.callIfAlive(url, Text(), errorOf(request));
    // On success the error is an empty text here, while LoadWwwText1 passes none. Test it for
    // emptiness to cover both.
    callback.callIfAlive(url, textOfFile(request.body), "");
  });
}

void ResLoader::DownloadCdnResources2Text(const std::string& url, ContentAnswer success, bool showBar) {
  SCRIPTED_STATIC(ResLoader, DownloadCdnResources2Text, url, success, showBar);
  const std::string title = "[Resloader.DownloadCdnResources2Text()]";
  // Serves the cost in the log lines below: a start at 1000 and an answer at 1450 are logged as
  // 450 ms.
  beginTime = eng::tickMs();
  const std::string mainUrl = SystemConfig::GetRandomUrl(url);
  LoggerHelper::Info(fmt("{0}: 准备下载CDN文件:{1} [Start]", title, mainUrl));

  // The last stop: whatever the backup brings, even nothing, goes to the caller, so `success` is
  // called after a failure as well. The address passed on is the one that was tried last, not the
  // `url` of the call; don't use it as a key to find the request again.
  auto fromBackup = [=](const std::string& address, const Text& text, const Text& error) {
    if (text.isEmpty())
      LoggerHelper::Error(fmt("{0} : 备用域名下载文件:{1} 内容为空[Fail],error = {2}, ", title, address, error));
    else
      LoggerHelper::Info(
          fmt("{0} : 备用域名下载CDN文件:{1}[OK],cost:{2}ms", title, address, eng::tickMs() - beginTime));
    success.callIfAlive(address, text, error);
  };
  LoadConfigContent(mainUrl, [=](const std::string& address, const Text& text, const Text& error) {
    // An empty text covers a failed request and also a good answer without content, so both lead
    // to the backup.
    if (text.isEmpty()) {
      LoggerHelper::Error(
          fmt("{0} : 主域名下载文件:{1} 内容为空[Fail],error = {2},启动备用cdn域名下载", title, address, error));
      // The backup address is derived from the one just tried, not from the original. Each try has
      // its own limit of 3 seconds, so the answer may take about 6.
      return LoadConfigContent(SystemConfig::GetBakUrl(address), fromBackup);
    }
    LoggerHelper::Info(fmt("{0} : 下载主域名CDN文件:{1}[OK],cost:{2}ms", title, address, eng::tickMs() - beginTime));
    success.callIfAlive(address, text, error);
  });
}
