#pragma once
#include "kernel/Callback.h"
#include "kernel/formats/Xml.h"
#include "storage/VersionCodeInfo.h"

// The versions that this device has, with their file "VersionInfo.xml", and the packed data file that they belong to.
// The application has a version file and a packed data file built in: the first start takes them, and so does the first
// one after a newer application was installed.
class VersionInfo : public Object {
  CLASS(VersionInfo, Object);
  using Version = Ref<VersionCodeInfo>;
  STATIC_FIELD(Ref<VersionInfo>, installed);  // that of the VersionManager, once there is one
  VersionInfo();

  FIELD(0, Version, ProgramVersion);
  FIELD(0, Version, ResourceVersion);          // of the packed data file
  FIELD(0, Version, ExternalResourceVersion);  // of the last external pack that was unpacked
  FIELD(0, Version, FullResourceVersion);      // reached when all of them are
  FIELD(0, Version, GameLoaderVersion);
  FIELD(0, Version, ProgressBarBgVersion);
  FIELD(0, Version, CDNVersion);         // stands in the addresses of remote bundles
  FIELD(0, bool, IsFullResource, true);  // the application has all its resources, and no external versions
  FIELD(0, std::string, verOutputPath);
  FIELD(0, std::string, firstPkgStreamAssetsPath);  // the packed data file in the application
  FIELD(0, std::string, firstPkgOutputPath);        // and on this device

  // At the start. `externalSet` names the files below "Resources/" that a newer application doesn't replace.
  void LoadLocalFile(const Callback<void()>& callback, const std::vector<std::string>& externalSet);
  void Save();  // a full disk throws

  // These take what is newer in a version file, and save when something was.
  void ReadFromXml(const std::string& xml, bool isStrongSave);
  void ParserXML(const Ref<XmlElement>& rootNode, bool isStrongSave);

  // After a newer application was installed; they take the built-in version file, or its "ResourceVersion".
  void DeleteReousrcesDirAndFirstPkgFile(const Ref<XmlElement>& resNode, const std::vector<std::string>& externalSet);
  void ReadExternalVersionFromLocal(const Ref<XmlElement>& rootNode);

  // These bring the packed data file and then merge the root, or without one the built-in version file.
  void CopyFirstPkg(const Callback<void()>& callback, const Ref<XmlElement>& rootNode);
  void DownloadFirstPkgFromRemote(const Callback<void()>& callback, const Ref<XmlElement>& rootNode);

  // Is the target newer?
  bool CompareProgramVersion(const Version& target) const;
  bool CompareResourceVersion(const Version& target) const;
  bool CompareExternalResourceVersion(const Version& target) const;
  bool CompareFullResourceVersion(const Version& target) const;
  bool CompareGameLoaderVersion(const Version& target) const;
  bool CompareProgressBarBgVersion(const Version& target) const;
  bool CompareCDNVersion(const Version& target) const;

  void onExit(bool result);

 private:
  void CopyFirstPkgFromStream(const Callback<void()>& callback, const Ref<XmlElement>& rootNode);
  bool hasFirstPkg() const;
  void saveIfPossible();
  void finishLoading(const Callback<void()>& callback, const Ref<XmlElement>& rootNode);
};
