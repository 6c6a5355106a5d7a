/*
 * Keeps the version numbers of what is installed and prepares the packed data file at the start.
 * LoadLocalFile compares the version file stored on the device with the one built into the
 * application, deletes downloaded resources that the application has overtaken, and copies the
 * packed file when it is absent. These paths end in finishLoading, which merges the built-in
 * numbers and calls back. ParserXML does the merging and, apart from CDNVersion, only raises
 * numbers, so the comparisons with the built-in file have to come before that merge.
 */
#include "storage/VersionInfo.h"

#include <unordered_set>

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/HttpUtils.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/packed/TessikFileSystem.h"
#include "storage/ResLoader.h"
#include "storage/SystemConfig.h"
#include "storage/textFile.h"

DESCRIBE(VersionInfo)

namespace {

using Version = VersionInfo::Version;

// An element of the version file.
struct VersionSlot {
  const char* name;
  // Points to the field of the version, so one loop over the table can set up, merge or save them
  // all.
  Version VersionInfo::*member;
  const char* whenMissing = "0.0.0.0";
  bool isExternal = false;  // an application with all its resources has no such version
};
// Save writes the elements in this order. An entry added here takes part in the constructor,
// ParserXML and Save without further code.
constexpr VersionSlot kVersionSlots[] = {
    {"ProgramVersion", &VersionInfo::ProgramVersion, "0.0.0.1"},
    {"ResourceVersion", &VersionInfo::ResourceVersion},
    {"ExternalResourceVersion", &VersionInfo::ExternalResourceVersion, "0.0.0.0", true},
    {"FullResourceVersion", &VersionInfo::FullResourceVersion, "0.0.0.0", true},
    {"GameLoaderVersion", &VersionInfo::GameLoaderVersion},
    {"ProgressBarBgVersion", &VersionInfo::ProgressBarBgVersion},
    {"CDNVersion", &VersionInfo::CDNVersion}};

Version versionIn(const XmlElement& root, const char* name, const char* whenMissing = "0.0.0.0") {
  const auto element = root.child(name);
  // The fallback is for an absent element only. An empty element gives a version without parts,
  // which is never newer than another.
  return make<VersionCodeInfo>(element ? element->text : whenMissing);
}

// Strictly newer, judged by the parts both have: 1.2.1 is newer than 1.2.0, but not than 1.2.
bool isNewerThan(const Version& target, const Version& own) { return target->Compare(*own) > 0; }
// The versions in SystemConfig are null until the web configuration has been read; they are logged
// as "".
std::string dotted(const Version& version) { return version ? version->ToString() : ""; }

Ref<XmlElement> builtInVersions() { return XmlElement::parse(ResLoader::LoadStringFromResource("VersionInfo")); }

// None when it is missing or damaged.
Ref<XmlElement> storedVersions(const std::string& path) {
  if (!eng::fileExists(path)) return nullptr;
  try {
    return XmlElement::parse(textOfFile(eng::readFile(path)));
  } catch (const FormatError& e) {
    // Only damaged content is handled here. With no result LoadLocalFile goes on as if there had
    // been no version file, and finishLoading writes a new one.
    LoggerHelper::Error(fmt("文件:{0} Load[Fail],reason:{1}", path, e.message()));
    return nullptr;
  }
}

}  // namespace

VersionInfo::VersionInfo()
    : verOutputPath(eng::writableDir() + "/RuntimeResource/Config/VersionInfo.xml"),
      firstPkgStreamAssetsPath(IOUtils::GetStreamPath("pkg")),
      firstPkgOutputPath(eng::writableDir() + "/RuntimeResource/pkg") {
  // Gives each field an object, since the comparisons use them without a null check.
  for (const VersionSlot& slot : kVersionSlots) this->*slot.member = make<VersionCodeInfo>(slot.whenMissing);
  // The packed file system learns the path here, before it is known whether the file exists.
  TessikFileSystem::Instance()->FileFullName = firstPkgOutputPath;
}

// ---- the version file

void VersionInfo::ReadFromXml(const std::string& xml, bool isStrongSave) {
  SCRIPTED(ReadFromXml, xml, isStrongSave);
  ParserXML(XmlElement::parse(xml), isStrongSave);
}

// Merges a version file into the current numbers and saves when one was raised or isStrongSave
// asks for it. It also renews the version text for HttpUtils, even when nothing changed.
void VersionInfo::ParserXML(const Ref<XmlElement>& rootNode, bool isStrongSave) {
  SCRIPTED(ParserXML, rootNode, isStrongSave);
  CDNVersion = versionIn(*rootNode, "CDNVersion");
  // The absence of this element is itself the sign of an application with all its resources. Must
  // be set before the loop, which skips the external versions in that case.
  IsFullResource = !rootNode->child("FullResourceVersion");
  bool isRaised = false;
  for (const VersionSlot& slot : kVersionSlots) {
    const bool isCdn = slot.member == &VersionInfo::CDNVersion;
    const Version target = isCdn ? SystemConfig::CDNVersion : versionIn(*rootNode, slot.name, slot.whenMissing);
    // The target is null when the web configuration has not been read; CDNVersion then stays as
    // the file gave it.
    if (!target || (slot.isExternal && IsFullResource) || !isNewerThan(target, this->*slot.member)) continue;
    this->*slot.member = target;
    isRaised = true;
  }
  if (isStrongSave || isRaised) saveIfPossible();
  HttpUtils::game_version =
      fmt("com_pm:{0}, pm:{1}, com_re:{2}, re:{3}, cdn:{4}", dotted(SystemConfig::ProgramVersion), *ProgramVersion,
          dotted(SystemConfig::ResourceVersion), *ResourceVersion, dotted(SystemConfig::CDNVersion));
}

void VersionInfo::Save() {
  SCRIPTED(Save);
  std::string text = "<config>";
  for (const VersionSlot& slot : kVersionSlots)
    if (!(slot.isExternal && IsFullResource)) text += fmt("<{0}>{1}</{0}>", slot.name, *(this->*slot.member));
  ResLoader::WriterFile(verOutputPath, text + "</config>");
}

// What was merged can be merged again at the next start: a full disk needn't keep the player out.
void VersionInfo::saveIfPossible() {
  try {
    Save();
  } catch (const FileError& e) {
    LoggerHelper::Error(fmt("文件:{0} Save[Fail],reason:{1}", verOutputPath, e.message()));
  }
}

// ---- the start

void VersionInfo::LoadLocalFile(const Callback<void()>& callback, const std::vector<std::string>& externalSet) {
  SCRIPTED(LoadLocalFile, callback, externalSet);
  LoggerHelper::Info(fmt("verOutputPath:{0},firstPkgOutputPath:{1}", verOutputPath, firstPkgOutputPath));
  const auto stored = storedVersions(verOutputPath);
  // Without a stored file there is nothing to compare. The null node makes finishLoading read the
  // built-in versions and save them in any case.
  if (!stored) return hasFirstPkg() ? finishLoading(callback, nullptr) : CopyFirstPkg(callback, nullptr);

  // Brings in the installed numbers first, as the next steps compare the built-in ones with them.
  ParserXML(stored, false);
  const auto builtIn = builtInVersions();
  DeleteReousrcesDirAndFirstPkgFile(builtIn->child("ResourceVersion"), externalSet);
  ReadExternalVersionFromLocal(builtIn);
  if (hasFirstPkg()) return finishLoading(callback, builtIn);
  ResourceVersion = versionIn(*builtIn, "ResourceVersion");  // the patches went with the file
  // Saves before the copy, and lets a failure through, unlike saveIfPossible. Otherwise the next
  // start could find the fresh packed file beside the old, higher number and take the patches for
  // present.
  Save();
  CopyFirstPkg(callback, builtIn);
}

// An empty one is deleted.
bool VersionInfo::hasFirstPkg() const {
  // A file of zero length counts as absent, so that it is copied again.
  if (!eng::fileExists(firstPkgOutputPath)) return false;
  if (eng::fileSize(firstPkgOutputPath) > 0) return true;
  LoggerHelper::Info(fmt("firstPkgOutputPath:{0}, file content is null", firstPkgOutputPath));
  eng::deleteFile(firstPkgOutputPath);
  return false;
}

void VersionInfo::finishLoading(const Callback<void()>& callback, const Ref<XmlElement>& rootNode) {
  // A node that was passed on is saved only if it raises something; without one the built-in
  // versions are read and always saved.
  ParserXML(rootNode ? rootNode : builtInVersions(), !rootNode);
  LoggerHelper::Info(fmt("ProgramVersion:{0},ResourceVersion:{1},GameLoaderVersion:{2}", *ProgramVersion,
                         *ResourceVersion, *GameLoaderVersion));
  callback.callIfAlive();
}

void VersionInfo::DeleteReousrcesDirAndFirstPkgFile(const Ref<XmlElement>& resNode,
                                                    const std::vector<std::string>& externalSet) {
  SCRIPTED(DeleteReousrcesDirAndFirstPkgFile, resNode, externalSet);
  // Nothing is deleted unless the built-in resources are newer than the installed ones; equal
  // versions keep the downloads.
  if (!resNode || !CompareResourceVersion(make<VersionCodeInfo>(resNode->text))) return;
  eng::deleteFile(firstPkgOutputPath);
  const std::string& folder = SystemConfig::ResourcesPath;
  LoggerHelper::Info("DeleteReousrcesDir ResourcesPath=" + folder);
  // Makes sure that the folder is there before its files are listed.
  eng::makeFolders(folder);
  const std::unordered_set<std::string> kept(externalSet.begin(), externalSet.end());
  for (const std::string& path : eng::listFiles(folder, "*.*", true)) {
    // The names in externalSet are relative to the resource folder, so the folder is cut off
    // before the lookup.
    const std::string name = replace(path, folder, "");
    // Files of the external set stay, as do those with "gameloader" anywhere in their relative
    // name.
    if (!kept.contains(name) && !contains(name, "gameloader")) eng::deleteFile(path);
  }
  LoggerHelper::Info("DeleteReousrcesDirAndFirstPkgFile [OK]");
}

void VersionInfo::ReadExternalVersionFromLocal(const Ref<XmlElement>& rootNode) {
  SCRIPTED(ReadExternalVersionFromLocal, rootNode);
  // Goes on only when the application itself is newer than the stored program version. After
  // finishLoading has merged that version, this could no longer be seen.
  if (!rootNode->child("ProgramVersion") || !CompareProgramVersion(versionIn(*rootNode, "ProgramVersion"))) return;
  if (!rootNode->child("ResourceVersion") || versionIn(*rootNode, "ResourceVersion")->ToInt() == -1) return;
  IsFullResource = !rootNode->child("FullResourceVersion");
  for (const VersionSlot& slot : kVersionSlots)
    if (slot.isExternal) this->*slot.member = versionIn(*rootNode, slot.name);
  LoggerHelper::Info(fmt("IsFullResource:{0},ExternalResourceVersion:{1},FullResourceVersion:{2}", IsFullResource,
                         *ExternalResourceVersion, *FullResourceVersion));
}

// ---- the packed data file

void VersionInfo::CopyFirstPkg(const Callback<void()>& callback, const Ref<XmlElement>& rootNode) {
  SCRIPTED(CopyFirstPkg, callback, rootNode);
  CopyFirstPkgFromStream(callback, rootNode);
}

void VersionInfo::CopyFirstPkgFromStream(const Callback<void()>& callback, const Ref<XmlElement>& rootNode) {
  const eng::Stopwatch watch;
  // The answer may come after this method has returned, so the lambda holds a reference to the
  // object and copies of the callback and node.
  ResLoader::LoadWwwBytes(firstPkgStreamAssetsPath, firstPkgOutputPath, [=, self = Ref(this)](bool isSaved) {
    LoggerHelper::Info(fmt("Load FirstPkg:{0} {1},cost:{2}ms", self->firstPkgStreamAssetsPath,
                           isSaved ? "Success" : "Failed", watch.ms()));
    // Runs after a failed copy as well, so the start goes on and the callback is still reached.
    self->finishLoading(callback, rootNode);
  });
}

void VersionInfo::DownloadFirstPkgFromRemote(const Callback<void()>& callback, const Ref<XmlElement>& rootNode) {
  SCRIPTED(DownloadFirstPkgFromRemote, callback, rootNode);
  // The time down to microseconds makes each address new, so that a cache on the way doesn't
  // answer with an older file.
  const std::string url = fmt("{0}?date={1}", eng::joinPath(SystemConfig::RemoteResourcesUrl, "Bytes$pkg.bytes.u"),
                              eng::localNow().format("yyyyMMddHHmmssffffff"));
  ResLoader::LoadWwwBytes(url, [=, self = Ref(this)](const std::string&, const Bytes& bytes) {
    // The packed file system is opened from the bytes in memory; nothing is written to
    // firstPkgOutputPath here.
    TessikFileSystem::Instance()->Init(bytes);
    self->finishLoading(callback, rootNode);
  });
}

// ---- comparisons

bool VersionInfo::CompareProgramVersion(const Version& target) const {
  SCRIPTED(CompareProgramVersion, target);
  return isNewerThan(target, ProgramVersion);
}
bool VersionInfo::CompareResourceVersion(const Version& target) const {
  SCRIPTED(CompareResourceVersion, target);
  return isNewerThan(target, ResourceVersion);
}
bool VersionInfo::CompareExternalResourceVersion(const Version& target) const {
  SCRIPTED(CompareExternalResourceVersion, target);
  // An application with all its resources has no external version to renew, so the answer is false
  // whatever the target.
  return !IsFullResource && isNewerThan(target, ExternalResourceVersion);
}
bool VersionInfo::CompareFullResourceVersion(const Version& target) const {
  SCRIPTED(CompareFullResourceVersion, target);
  return !IsFullResource && isNewerThan(target, FullResourceVersion);
}
bool VersionInfo::CompareGameLoaderVersion(const Version& target) const {
  SCRIPTED(CompareGameLoaderVersion, target);
  return isNewerThan(target, GameLoaderVersion);
}
bool VersionInfo::CompareProgressBarBgVersion(const Version& target) const {
  SCRIPTED(CompareProgressBarBgVersion, target);
  return isNewerThan(target, ProgressBarBgVersion);
}
bool VersionInfo::CompareCDNVersion(const Version& target) const {
  SCRIPTED(CompareCDNVersion, target);
  return isNewerThan(target, CDNVersion);
}

void VersionInfo::onExit(bool result) {
  SCRIPTED(onExit, result);
  eng::quit();
}
