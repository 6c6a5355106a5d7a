#include "update/ReloadXmlManager.h"

#include "combat/skills/CombatLogicObjectPool.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "frame/FrameDriver.h"
#include "kernel/format.h"
#include "kernel/formats/Zip.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/ResLoader.h"
#include "storage/textFile.h"
#include "tables/instance/taskHelpers.h"
#include "tables/system/client_scene_param_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/drama/DramaData.h"
#include "world/player/PlayerActionManager.h"
#include "world/scenes/SpaceDataLoader.h"

DESCRIBE(ReloadXmlManager, ReloadXmlCallbacks)

// ---- a check

void ReloadXmlManager::CheckMonkeyUpdate() {
  SCRIPTED(CheckMonkeyUpdate);
  if (std::exchange(_lock, true)) return;
  unlockingOnError(&ReloadXmlManager::readLists);
}

void ReloadXmlManager::unlockingOnError(void (ReloadXmlManager::*step)()) {
  try {
    (this->*step)();
  } catch (const std::exception& e) {
    _lock = false;
    LoggerHelper::Except(e);
  }
}

void ReloadXmlManager::readLists() {
  CheckFolder();
  LoadCurHotInfo();
  DownloadMonkeyUpdateInfoFromRemote([this] { unlockingOnError(&ReloadXmlManager::fetchChanges); });
}

void ReloadXmlManager::fetchChanges() {
  if (!_updateFilesSettingBytes) {
    _lock = false;
    return;
  }
  DeleteOldFiles();
  FrameDriver::host().run(DownloadNewFiles([this] { unlockingOnError(&ReloadXmlManager::useFiles); }));
}

void ReloadXmlManager::useFiles() {
  ReloadDataFromDownload();
  SaveUpdateFilesSetting();
  _lock = false;
}

// ---- the lists

void ReloadXmlManager::CheckFolder() {
  SCRIPTED(CheckFolder);
  _reloadFolderPath = eng::writableDir() + "/Config/reload";
  eng::makeFolders(_reloadFolderPath);
}

void ReloadXmlManager::LoadCurHotInfo() {
  SCRIPTED(LoadCurHotInfo);
  if (const auto saved = eng::readFileIfAny(eng::joinPath(_reloadFolderPath, MONKEY_UPDATE_NAME)))
    _curHotInfo = ReadMonkeyUpdateInfo(textOfFile(*saved));
}

void ReloadXmlManager::DownloadMonkeyUpdateInfoFromRemote(const Callback<void()>& callback) {
  SCRIPTED(DownloadMonkeyUpdateInfoFromRemote, callback);
  _updateFilesSettingBytes = {};
  if (SystemConfig::RemoteMonkeyUpdateUrl.empty()) return callback.callIfAlive();
  const std::string url = eng::joinPath(SystemConfig::RemoteMonkeyUpdateUrl, MONKEY_UPDATE_NAME);
  ResLoader::LoadWwwBytes(url, [=, self = Ref(this)](const std::string&, const Bytes& list) {
    const bool isPage = trimmed(list.view()).starts_with('<');  // of a portal; as a list it would name no file
    if (list && !isPage) {
      self->_newHotInfo = self->ReadMonkeyUpdateInfo(textOfFile(*list));
      self->_updateFilesSettingBytes = list;
    } else {
      LoggerHelper::Error("DownloadCXXUpdateInfoFromRemote Error:" + url + " 不存在！");
    }
    callback.callIfAlive();
  });
}

Ref<TextMap> ReloadXmlManager::ReadMonkeyUpdateInfo(const std::string& strContent) {
  SCRIPTED(ReadMonkeyUpdateInfo, strContent);
  const auto digests = make<TextMap>();
  for (const std::string& line : split(strContent, "\n")) {
    const auto pieces = split(trim(line), ",");
    if (pieces.size() < 2) continue;
    if (const Text name = safeRelativePath(pieces[0]))
      digests->entries.set(*name, pieces[1]);
    else
      LoggerHelper::Error(fmt("{0}: the name \"{1}\" leads out of the folder", MONKEY_UPDATE_NAME, pieces[0]));
  }
  return digests;
}

void ReloadXmlManager::SaveUpdateFilesSetting() {
  SCRIPTED(SaveUpdateFilesSetting);
  if (!_updateFilesSettingBytes) return;
  auto lines = split(textOfFile(*_updateFilesSettingBytes), "\n");
  std::erase_if(lines, [&](const std::string& line) {
    return std::ranges::count(failed_, safeRelativePath(split(trim(line), ",")[0]).str()) > 0;
  });
  SaveBytes(eng::joinPath(_reloadFolderPath, MONKEY_UPDATE_NAME),
            failed_.empty() ? _updateFilesSettingBytes : Bytes(join(lines, "\n")));
}

// ---- the files

void ReloadXmlManager::DeleteOldFiles() {
  SCRIPTED(DeleteOldFiles);
  std::vector<std::string> old;
  for (const auto& [name, digest] : *_curHotInfo)
    if (const auto wanted = _newHotInfo->entries.tryGet(name); !wanted || *wanted != digest) old.push_back(name);
  for (const std::string& name : old) {
    eng::deleteFile(eng::joinPath(_reloadFolderPath, name));
    _curHotInfo->entries.remove(name);
  }
}

eng::Routine ReloadXmlManager::DownloadNewFiles(Callback<void()> callback) {
  std::vector<std::string> wanted;
  for (const auto& file : *_newHotInfo)
    if (!_curHotInfo->entries.has(file.key)) wanted.push_back(file.key);
  failed_.clear();
  for (const std::string& name : wanted) {
    const auto answer = co_await eng::web().get(eng::joinPath(SystemConfig::RemoteMonkeyUpdateUrl, name));
    store(name, *answer);
  }
  callback.callIfAlive();
}

void ReloadXmlManager::store(const std::string& name, const eng::WebRequest& answer) {
  try {
    if (answer.failed()) throw Error(answer.netError ? answer.error : fmt("responseCode:{0}", answer.code));
    SaveBytes(eng::joinPath(_reloadFolderPath, name), answer.body);
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("文件:{0}下载失败,reason:{1}", answer.url, e.message()));
    failed_.push_back(name);
  }
}

void ReloadXmlManager::SaveBytes(const std::string& fileName, const Bytes& buffer) {
  SCRIPTED_STATIC(ReloadXmlManager, SaveBytes, fileName, buffer);
  eng::replaceFile(fileName, buffer.view());
}

// ---- using them

void ReloadXmlManager::ReloadDataFromDownload() { SCRIPTED(ReloadDataFromDownload); }
void ReloadXmlManager::ReloadFromLocal() { SCRIPTED(ReloadFromLocal); }
void ReloadXmlManager::CheckMonekyUpdateForWeb() { SCRIPTED(CheckMonekyUpdateForWeb); }

void ReloadXmlManager::OnReloadFromLocal() {
  SCRIPTED(OnReloadFromLocal);
  CombatLogicObjectPool::ClearAllData();
  DramaDataPool::ClearPool();
  SpaceDataLoader::ClearCacheData();
  PlayerActionManager::GetInstance()->LoadGlobalSetting();
  GameData::drama_trigger_helper::OnReloadData();
}

Ref<ReloadXmlCallbacks::Callbacks> ReloadXmlCallbacks::curXMLNameCallbackMap() {
  STATIC_GETTER(ReloadXmlCallbacks, curXMLNameCallbackMap);
  if (_curXMLNameCallbackMap) return _curXMLNameCallbackMap;
  _curXMLNameCallbackMap = make<Callbacks>();
  _curXMLNameCallbackMap->add("global_params.xml", Callback<void()>(&OnReloadGlobalParams));
  _curXMLNameCallbackMap->add("monster.xml", Callback<void()>(&OnReloadMonster));
  return _curXMLNameCallbackMap;
}

void ReloadXmlCallbacks::OnReload(const Ref<TextMap>& hotInfo) {
  SCRIPTED_STATIC(ReloadXmlCallbacks, OnReload, hotInfo);
  const auto byName = curXMLNameCallbackMap();
  CallbackList<> due;
  for (const auto& file : *hotInfo)
    if (const auto callback = byName->entries.tryGet(file.key)) due.addOnce(*callback);
  due.run();
}

void ReloadXmlCallbacks::OnReloadGlobalParams() {
  SCRIPTED_STATIC(ReloadXmlCallbacks, OnReloadGlobalParams);
  GameData::global_params_helper::OnReloadData();
  GameData::client_scene_param_helper::OnReloadData();
}

void ReloadXmlCallbacks::OnReloadMonster() { SCRIPTED_STATIC(ReloadXmlCallbacks, OnReloadMonster); }
