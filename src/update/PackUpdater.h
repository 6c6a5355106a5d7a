#pragma once
#include "update/Updater.h"

// A zip archive that leads from one version to another.
class UpdatePack : public Object {
  CLASS(UpdatePack, Object);
  FIELD(0, Ref<VersionCodeInfo>, lowVersion);
  FIELD(0, Ref<VersionCodeInfo>, hightVersion);
  FIELD(0, std::string, md5);
  FIELD(0, std::string, fileName);
  FIELD(0, std::string, httpUrl);
  FIELD(0, std::string, localSavePath);
};
class PkgInfo : public UpdatePack {
  CLASS(PkgInfo, UpdatePack);
};
class ExternalResourceInfo : public UpdatePack {
  CLASS(ExternalResourceInfo, UpdatePack);
};

// An update by a list of packs, <list><pack n="FILE NAME">DIGEST</pack>...</list>: it fetches the list, then the packs
// that this device needs, in their order. List and packs get eleven attempts each.
class PackUpdater : public Updater {
  CLASS(PackUpdater, Updater);
  using Result = Callback<void(bool isUpToDate)>;

  FIELD(0, std::vector<Ref<UpdatePack>>, loadList);
  FIELD(0, Result, pkgCallback);  // called once; false after the final box

  void DownloadNext();
  void Download();  // one attempt at the pack in work
  void OnLoaded(const std::string& url);
  void OnLoadedFail(const std::string& url);
  bool checkFileMd5(const Ref<UpdatePack>& pkgInfo);

 protected:
  explicit PackUpdater(Ref<VersionInfo> localVersion) : Updater(std::move(localVersion), 10) {}

  bool mayFetchList(const std::string& url);
  // Fills loadList. False when the content is no such list: a page of some portal, or one with a harmful name.
  bool readList(const std::string& url, const Text& content);
  void beginPacks();
  void failToUnpack(const UpdatePack& pack, const std::string& reason);
  void finish(bool isUpToDate);

  virtual Ref<UpdatePack> packNamed(const std::string& fileName) const = 0;  // with its address and its place here
  virtual std::string versionsIn(const std::string& fileName) const = 0;     // "1.0.0.5-1.0.0.6"
  virtual bool isNeeded(const UpdatePack& pack) const = 0;
  virtual void fetch(const UpdatePack& pack) = 0;  // ends in OnLoaded or OnLoadedFail
  virtual void closeFetch() = 0;
  virtual void take(const Ref<UpdatePack>& pack) = 0;  // it has its digest; what this throws ends the update
  virtual void onAllTaken() = 0;

 private:
  Ref<UpdatePack> packOf(const XmlElement& entry) const;
  void giveUp(const std::string& text);
};
