#pragma once
#include "core/Singleton.h"
#include "engine/Routine.h"
#include "engine/system/web.h"
#include "storage/SystemConfig.h"

// Keeps a folder of data files like the server's while the game runs. Both have a list with a line "name,digest" for
// each file. What the files are good for, only the scripts know.
class ReloadXmlManager : public Object, public Singleton<ReloadXmlManager> {
  CLASS(ReloadXmlManager, Object);
  TEXT_CONSTANT(MONKEY_UPDATE_NAME, "update_files.txt");
  static ReloadXmlManager* GetInstance() { return Instance(); }

  FIELD(0, std::string, _reloadFolderPath);
  FIELD(0, Ref<TextMap>, _curHotInfo, make<TextMap>());  // the files that were here when the check began, and stay
  FIELD(0, Ref<TextMap>, _newHotInfo, make<TextMap>());  // the server's
  FIELD(0, bool, _lock);                                 // a check is running

  void CheckMonkeyUpdate();  // one at a time; without the server's list it changes nothing

  // Its steps
  void CheckFolder();
  void LoadCurHotInfo();
  void DownloadMonkeyUpdateInfoFromRemote(const Callback<void()>& callback);
  Ref<TextMap> ReadMonkeyUpdateInfo(const std::string& strContent);
  void DeleteOldFiles();
  eng::Routine DownloadNewFiles(Callback<void()> callback);
  void SaveUpdateFilesSetting();  // without the files that failed: the next check fetches them
  static void SaveBytes(const std::string& fileName, const Bytes& buffer);

  // The scripts put their own in the place of these.
  void ReloadDataFromDownload();
  void ReloadFromLocal();
  void CheckMonekyUpdateForWeb();

  void OnReloadFromLocal();  // forgets what was read of combat data, dramas and spaces

 private:
  void unlockingOnError(void (ReloadXmlManager::*step)());
  void readLists();
  void fetchChanges();
  void useFiles();
  void store(const std::string& name, const eng::WebRequest& answer);

  Bytes _updateFilesSettingBytes;  // the server's list; none when it couldn't be read
  std::vector<std::string> failed_;
};

// What has to be forgotten when a file was replaced.
class ReloadXmlCallbacks : public Object {
  CLASS(ReloadXmlCallbacks, Object);
  using Callbacks = Map<std::string, Ref<Callable>>;
  STATIC_FIELD(Ref<Callbacks>, _curXMLNameCallbackMap);
  static Ref<Callbacks> curXMLNameCallbackMap();  // by file name

  static void OnReload(const Ref<TextMap>& hotInfo);  // runs the callbacks of these files, each once
  static void OnReloadGlobalParams();
  static void OnReloadMonster();  // for the scripts to fill
};
