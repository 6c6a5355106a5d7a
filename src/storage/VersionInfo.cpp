#include "storage/VersionInfo.h"

#include "core/LoggerHelper.h"
#include "engine/files.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/Xml.h"
#include "storage/FileAccessManager.h"
#include "storage/ResLoader.h"
#include "storage/SystemConfig.h"
#include "storage/TessikFileSystem.h"

DESCRIBE(VersionInfo)

VersionInfo::VersionInfo()
    : ProgramVersion(make<VersionCodeInfo>("0.0.0.1")),
      ResourceVersion(make<VersionCodeInfo>("0.0.0.0")),
      GameLoaderVersion(ResourceVersion),
      CDNVersion(ResourceVersion),
      firstPkgOutputPath(eng::writableDir() + "/RuntimeResource/pkg") {
  TessikFileSystem::Instance()->FileFullName = firstPkgOutputPath;
}

void VersionInfo::LoadLocalFile() {
  SCRIPTED(LoadLocalFile);
  const std::string text = ResLoader::LoadStringFromSystem("VersionInfo.xml");
  if (text.empty()) return;
  const Ref<XmlElement> root = XmlElement::parse(text);
  auto take = [&](const char* name, Ref<VersionCodeInfo>& version) {
    if (auto element = root->child(name)) version = make<VersionCodeInfo>(element->text);
  };
  take("ProgramVersion", ProgramVersion);
  take("ResourceVersion", ResourceVersion);
  take("GameLoaderVersion", GameLoaderVersion);
  take("CDNVersion", CDNVersion);
  if (SystemConfig::CDNVersion && SystemConfig::CDNVersion->Compare(*CDNVersion) > 0)
    CDNVersion = SystemConfig::CDNVersion;
}

void VersionInfo::CopyFirstPkg(const Callback<void()>& callback) {
  SCRIPTED(CopyFirstPkg, callback);
  if (eng::fileExists(firstPkgOutputPath) && eng::fileSize(firstPkgOutputPath) > 0) return callback();
  const std::string shipped = IOUtils::GetStreamPath("pkg");
  ResLoader::LoadWwwBytes(shipped, firstPkgOutputPath, [=](bool saved) {
    LoggerHelper::Info(fmt("Load FirstPkg:{0} {1}", shipped, saved ? "Success" : "Failed"));
    callback();
  });
}
