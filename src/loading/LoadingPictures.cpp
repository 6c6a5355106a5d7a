/*
 * Runs as a chain of callbacks: check() requests the list, compare() queues the names whose digest
 * is new or changed, fetchNext() and onPictureArrived() alternate until the queue is empty, and
 * storeList() ends it. Each request binds a Ref to this object, which keeps it alive between the
 * steps. wanted_ starts as the list from the web, loses what could not be fetched, and is what
 * gets stored.
 */
#include "loading/LoadingPictures.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/formats/Xml.h"
#include "kernel/text.h"
#include "loading/HttpWrappr.h"
#include "storage/ResLoader.h"
#include "storage/StringExternsions.h"
#include "storage/SystemConfig.h"

DESCRIBE(LoadingPictures)

namespace {

std::string listPath() { return eng::writableDir() + "/RuntimeResource/Config/loading.xml"; }

// Names come from the web and become names of files.
bool isFileName(const std::string& name) {
  // The cast keeps bytes from 128 up out of the control range where char is signed, so UTF-8 names
  // pass.
  const bool isSafe = std::ranges::none_of(name, [](char c) { return uint8_t(c) < ' ' || c == 127 || c == ':'; });
  return isSafe && !name.empty() && name != "." && name != "..";
}

OrderedMap<std::string, std::string> readList(std::string_view content) {
  OrderedMap<std::string, std::string> digests;
  const auto list = XmlElement::parse(content);
  for (auto& picture : list->children) {
    const std::string name = trim(picture->attribute("n"));
    // FileName's result is checked because that is what gets joined to a folder when saving. The
    // full name stays the key and is appended to picturesUrl_.
    if (isFileName(StringExternsions::FileName(name)))
      digests.add(name, trim(picture->text));
    else
      LoggerHelper::Error("[LoadingPictures] no name for a picture: " + name);
  }
  return digests;
}

std::string folderFor(const std::string& url) {
  // The first match wins. An address with "ipad" and "Progress" leads to ProgressBgIpad/; one with
  // neither "Progress" nor "login" leads to special/ itself, whatever its shape.
  const std::string shape = contains(url, "ipad") ? "Ipad" : contains(url, "horizontal") ? "Horizontal" : "";
  const std::string kind = contains(url, "Progress") ? "ProgressBg" : contains(url, "login") ? "LoginBg" : "";
  return eng::writableDir() + "/RuntimeResource/Resources/special/" + (kind.empty() ? "" : kind + shape + "/");
}

std::string escapeXml(std::string text) {
  // The ampersand has to come first, or "<" would turn into "&lt;" and then into "&amp;lt;".
  for (auto [sign, entity] : {std::pair("&", "&amp;"), {"<", "&lt;"}, {">", "&gt;"}, {"'", "&apos;"}})
    text = replace(text, sign, entity);
  return text;
}

}  // namespace

void LoadingPictures::check(bool fromBackup) {
  const std::string list = SystemConfig::GetValueInCfg("LoadingMd5FileUrl");
  picturesUrl_ = SystemConfig::GetValueInCfg("LoadingFileUrl");
  if (list.empty() || picturesUrl_.empty()) return;
  HttpWrappr::LoadWwwDataForSpecial(fromBackup ? SystemConfig::GetRandomBakUrl(list) : SystemConfig::GetRandomUrl(list),
                                    ::bind(Ref(this), &LoadingPictures::onListArrived));
}

void LoadingPictures::onListArrived(const std::string& url, const Bytes& content) {
  try {
    wanted_ = readList(content.view());  // throws for an empty answer, too
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("[ProgressBar.OnNewLoadingMd5FileDownloaded] 下载：{0}[Faild]", url));
    // exchange marks the backup as tried before asking it, so a second bad list ends the chain.
    if (SystemConfig::openCDNBak && !std::exchange(triedBackup_, true)) check(true);
    return;
  }
  compare();
}

void LoadingPictures::compare() {
  // Stays empty when the stored list is missing or can't be parsed, and then every picture is
  // fetched.
  Digests known;
  const std::string path = listPath();
  if (!eng::fileExists(path))
    LoggerHelper::Error(fmt("[File.Exists(localPath)] 文件不存在：{0}", path));
  else
    try {
      known = readList(eng::readFile(path));
    } catch (const Error& e) {
      LoggerHelper::Error(fmt("[ProgressBar.OnLocalLoadingMd5FileLoaded] 加载：{0}[Faild]", path));
    }
  for (auto& [name, digest] : wanted_)
    if (auto old = known.tryGet(name); !old || *old != digest) queue_.push_back(name);
  // With nothing to fetch the stored list is left as it is, even if it has names that the web no
  // longer lists.
  if (queue_.empty()) return;
  // Names are taken from the back, so reversing keeps the order of the list: a, b, c waits as c,
  // b, a.
  std::ranges::reverse(queue_);
  fetchNext();
}

void LoadingPictures::fetchNext() {
  // The list is written after the last picture. A run that breaks off leaves the old list, and the
  // next start finds the same differences again.
  if (queue_.empty()) return storeList();
  HttpWrappr::LoadWwwDataForSpecial(picturesUrl_ + queue_.back(),
                                    ::bind(Ref(this), &LoadingPictures::onPictureArrived));
}

// What can't be had is left out of the stored list, so that the next start asks for it again.
void LoadingPictures::onPictureArrived(const std::string& url, const Bytes& bytes) {
  // Just one request runs at a time, so the last name in the queue is the one this answer belongs
  // to.
  const std::string name = std::move(queue_.back());
  queue_.pop_back();
  try {
    if (bytes.view().empty()) throw MissingKey("nothing came");
    eng::replaceFile(folderFor(url) + StringExternsions::FileName(name), *bytes);
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("[LoadingPictures] {0} [Fail],reason:{1}", url, e.message()));
    wanted_.remove(name);
  }
  fetchNext();
}

void LoadingPictures::storeList() const {
  std::string list = "<pl>\n";
  for (auto& [name, digest] : wanted_) list += fmt("<p n='{0}'>{1}</p>\n", escapeXml(name), escapeXml(digest));
  ResLoader::WriterFile(listPath(), list + "</pl>");
}
