/*
 * Fetches pictures from web addresses and keeps them in memory, on disk or both, as the save mode
 * of each asks. LoadAsyncPicture answers at once or puts the address into a queue; late then moves
 * it each frame through startNext, finish and answer. All steps share one Picture entry per
 * address, so several requests for the same address lead to one download.
 */
#include "assets/CustomPicture.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/Node.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(CustomPicture)

std::string CustomPicture::pictureCacheRootPath() { return eng::writableDir() + "/PictureCache/"; }

CustomPicture* CustomPicture::Instance() {
  auto& instance = eng::single<Handle<CustomPicture>>();
  if (!instance) {
    eng::Node* proxy = eng::create("_customPictureProxy");
    proxy->keep();
    instance = proxy->add<CustomPicture>();
  }
  return instance.get();
}

void CustomPicture::made() {
  LoggerHelper::Info("[CustomPicture] local picture path:" + pictureCacheRootPath());
  eng::makeFolders(pictureCacheRootPath());
  SCRIPTED_MADE();
}

// ---- Files. Their names are digests: an address from outside never becomes a path.

std::string CustomPicture::ConvertLocalPath(const std::string& url) {
  SCRIPTED(ConvertLocalPath, url);
  return pictureCacheRootPath() + md5Hex(url);
}
void CustomPicture::DeleteLocalCache(const std::string& url) {
  SCRIPTED(DeleteLocalCache, url);
  DeleteFile(ConvertLocalPath(url));
}
void CustomPicture::DeleteFile(const std::string& filePath) {
  SCRIPTED(DeleteFile, filePath);
  if (!eng::fileExists(filePath)) return;
  eng::deleteFile(filePath);
  LoggerHelper::Info("[DeleteFile] delete this file:" + filePath);
}

// ---- Requests

void CustomPicture::LoadAsyncPicture(const std::string& url, Answer action, int32_t saveMode) {
  SCRIPTED(LoadAsyncPicture, url, action, saveMode);
  if (url.empty()) return LoggerHelper::Error("[LoadAsyncPicture] url is null");
  // The longer start fills all 8 characters and can be compared whole; the shorter one has 7, so
  // one more character follows it.
  if (const std::string start = lower(url.substr(0, 8)); !start.starts_with("http://") && start != "https://")
    return LoggerHelper::Error("[LoadAsyncPicture] this is no web address: " + url);  // players choose them
  Picture& picture = pictures_.getOrAdd(url);
  if (const Ref<eng::Texture> texture = picture.texture) {
    action.callIfAlive(url, texture);
    return;
  }
  picture.saveMode |= saveMode;
  picture.retries = 0;
  if (action) picture.callbacks.push_back(std::move(action));
  // An address that is queued or on its way isn't queued twice; the new callback simply waits with
  // the others.
  if (!picture.queued && !picture.request) enqueue(url, picture);
}

void CustomPicture::enqueue(const std::string& url, Picture& picture) {
  picture.queued = true;
  queue_.push_back(url);
}

void CustomPicture::late() {
  std::vector<std::string> ended;
  for (const std::string& url : loading_)
    if (hasEnded(*pictures_[url].request)) ended.push_back(url);
  for (const std::string& url : ended) {
    std::erase(loading_, url);
    finish(url, pictures_[url]);
  }
  while (!queue_.empty() && loading_.size() < COCURRENT_LOADING_COUNT) startNext();
  // Callbacks come after the bookkeeping, since they may ask for further pictures and so change
  // the queue and the entries. They come before the sweep, which may drop a texture that has only
  // just arrived.
  for (const std::string& url : ended) answer(url);
  DaemonDeletePicture();
}

void CustomPicture::startNext() {
  const std::string url = queue_.front();
  queue_.pop_front();
  Picture& picture = pictures_[url];
  picture.queued = false;
  const std::string stored = ConvertLocalPath(url);
  // The file is looked for at each start, so a retry after a bad file was deleted goes to the web.
  picture.request = eng::web().get(eng::fileExists(stored) ? "file://" + stored : url);
  loading_.push_back(url);
}

bool CustomPicture::hasEnded(const eng::WebRequest& request) const {
  // The announced size counts as well as the bytes received, so a picture that is too large can be
  // stopped early.
  return request.done() || std::max(request.received(), request.size()) > kMostBytes;
}

void CustomPicture::finish(const std::string& url, Picture& picture) {
  const Ref<eng::WebRequest> request = std::exchange(picture.request, nullptr);
  const bool isStored = request->url.starts_with("file://");
  auto tryAgain = [&] {
    // Counts from 0, so after the first attempt there are at most MAX_TRY_DOWN_LOAD_COUNT more. A
    // new request for the address starts the count again.
    if (picture.retries++ < MAX_TRY_DOWN_LOAD_COUNT) enqueue(url, picture);
  };
  if (!request->done()) request->dispose();  // it is too large
  if (request->failed()) {
    LoggerHelper::Info(fmt("[DaemonLoadPicture] {0}: {1} {2}", url, request->error, request->code));
    return tryAgain();
  }
  auto texture = eng::Texture::decode(request->body);
  if (!texture || (texture->width() == 8 && texture->height() == 8)) {
    LoggerHelper::Info("[DaemonLoadPicture] there is no picture at " + url);
    // What the web sent isn't asked for again, as the answer did arrive. A bad file on disk is
    // removed first, and the retry then downloads the picture.
    if (!isStored) return;
    DeleteLocalCache(url);
    return tryAgain();
  }
  picture.texture = texture;
  if (!(picture.saveMode & CustomPictureSaveMode::LocalSave) || isStored) return;
  // A failed write costs only the copy on disk: the texture is set already, and those who wait
  // still get it.
  try {
    eng::replaceFile(ConvertLocalPath(url), request->body);
  } catch (const FileError& e) {
    LoggerHelper::Error(e.message());
  }
}

void CustomPicture::answer(const std::string& url) {
  const Ref<eng::Texture> texture = pictures_[url].texture;
  if (!texture) return;
  // The list is taken out of the entry first, so a callback that asks for a picture can't change
  // it during the loop.
  for (const Answer& callback : std::exchange(pictures_[url].callbacks, {})) {
    if (callback.dead()) continue;
    try {
      callback(url, texture);
    } catch (...) {
      LoggerHelper::Error(describeCurrentError() + ", url = " + url);
    }
  }
}

void CustomPicture::DaemonDeletePicture() {
  if (eng::frameRealTimeD() - _lastDeleteAssetTime <= DELETE_ASSET_INTERVAL) return;
  _lastDeleteAssetTime = eng::frameRealTimeD();
  std::vector<std::string> ended;
  // Entries without a texture stay, because they may be queued or loading and hold callbacks.
  // Removal waits for the second loop, as it would disturb this one.
  for (auto& [url, picture] : pictures_)
    if (picture.texture && !(picture.saveMode & CustomPictureSaveMode::MemoryCache)) ended.push_back(url);
  for (const std::string& url : ended) pictures_.remove(url);
}
