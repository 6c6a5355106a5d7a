#pragma once
#include "storage/VersionInfo.h"

class StartBox;
class UpdateApkMgr;
class UpdateExternalResourceMgr;
class UpdatePkgMgr;
class UpdateProgressBarBgMgr;

// The check for updates at the start. It brings the device to the versions of the web configuration in this order: the
// application, the external resources, the packed data file. A step that fails shows a box that quits.
class VersionManager : public Object {
  CLASS(VersionManager, Object);
  STATIC_FIELD(Ref<VersionManager>, Instance);
  VersionManager();

  FIELD(0, Ref<VersionInfo>, localVersion);
  FIELD(0, Ref<UpdateApkMgr>, updateApkMgr);
  FIELD(0, Ref<UpdateExternalResourceMgr>, updateExternalResourceMgr);
  FIELD(0, Ref<UpdatePkgMgr>, updatePkgMgr);
  FIELD(0, Ref<UpdateProgressBarBgMgr>, updateProgressBarBgMgr);

  // Goes on with the callback when the client may start. Without `isOpenCheck` a release only takes the application's
  // packed data file.
  void CheckVersion(const Callback<void()>& callback, bool isOpenCheck);
  void CheckResourceVersions();  // the steps after the application
  bool CompareProgramVersion(const Ref<VersionCodeInfo>& serverProgramVersion) const;

  void OpenUrl();
  std::string GetOutputRuntimeResourceFolder();
  std::string GetStreamingAssetsmkFilePath();
  void test_jump();  // for developers: the box that leads to the update page, whatever the versions

  // Answers of boxes
  void OnJumpUpdateWithUrl(bool result);
  void OnSetNetwork(bool result);
  void OnKeepCheckNetWork(bool result);

 private:
  void attempt(const std::function<void()>& step);
  void readExternalList(const std::string& url);
  void OnLocalFile();
  void CheckNetWork();
  void GotoStep3();
  void offerUpdatePage(StartBox& box);
  void DeleteApkFile();
  void CheckExternalResourceVersion();
  void onUpdateExternalResourceCallback(bool result);
  void CheckPkgVersion();
  void onUpdatePkgCallback(bool result);
  void succeed();

  Callback<void()> checkCallback;
};
