/*
 * Loads and saves the login record, and brings the server choice into its present form. LoadConfig
 * fills in the paths and so has to run before any reading or saving; LoadLocalSetting sees to
 * that. A failed Save sets isUnsaved, which makes later loads keep the record in memory.
 */
#include "storage/remembered/LocalSetting.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "engine/system/preferences.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "storage/ConstString.h"

DESCRIBE(LocalSetting)

void LocalSetting::Init() {
  SCRIPTED_STATIC(LocalSetting, Init);
  LoadLocalSetting();
  LocalSettingData& data = *settingData;
  selectServerIdBeforeCombine = eng::preferences().getInt(KeyName);
  if (selectServerIdBeforeCombine) {  // the servers were merged: keep the old choice
    data.SelectedServerTemp = toText(selectServerIdBeforeCombine);
    Save();
    // Cleared once it is taken over, or the next Init would put it over a newer choice.
    eng::preferences().setInt(KeyName, 0);
  } else if (data.SelectedServerTemp.empty()) {
    // Here SelectedServerID still holds the id of a list entry. With 7 mapped to 1203, the temp
    // becomes "7" and the ID 1203; the id must be copied before it is overwritten. Without a list
    // this waits for a later Init.
    if (const int32_t* number = serverNumbers ? serverNumbers->entries.tryGet(data.SelectedServerID) : nullptr) {
      data.SelectedServerTemp = toText(data.SelectedServerID);
      data.SelectedServerID = *number;
    }
  }
}

void LocalSetting::LoadLocalSetting() {
  SCRIPTED_STATIC(LocalSetting, LoadLocalSetting);
  LoadConfig();
  if (isUnsaved) return;  // the file holds something older
  const std::string& path = ConstString::LocalSettingPath;
  auto failed = [&](const Error& e) {
    LoggerHelper::Error(fmt("本地文件：{0} 反序列化失败! reason:{1}", path, e.describe()));
  };
  try {
    if (auto bytes = eng::readFileIfAny(path)) {
      settingData = LocalSettingData::decode(*bytes);
      return;
    }
  } catch (const FileError& e) {  // its content may still be good
    // Returning here avoids InitLocalSetting, whose Save would replace the file.
    return failed(e);
  } catch (const Error& e) {
    failed(e);
  }
  // Reached when there is no file or its content can't be decoded. Fields that InitLocalSetting
  // doesn't name keep their present values.
  InitLocalSetting();
}

void LocalSetting::InitLocalSetting() {
  SCRIPTED_STATIC(LocalSetting, InitLocalSetting);
  settingData->UserAccount.clear();
  settingData->SelectedServerTemp.clear();
  settingData->SelectedServerID = 0;
  settingData->SelectedAvatarDbid = 0;
  settingData->showSoloTitle = 1;
  Save();
}

void LocalSetting::LoadConfig() {
  SCRIPTED_STATIC(LocalSetting, LoadConfig);
  const std::string folder =
      fmt("{0}{1}{2}", eng::writableDir(), ConstString::RutimeResource, ConstString::RutimeResourceConfig);
  eng::makeFolders(folder);
  ConstString::LocalSettingPath = folder + "/LocalSettings.xml";
  ConstString::ServerListPath = folder + "/server.xml";
}

// The deed that has changed the record goes on, whatever becomes of the file.
void LocalSetting::Save() {
  SCRIPTED_STATIC(LocalSetting, Save);
  try {
    eng::replaceFile(ConstString::LocalSettingPath, settingData->encode(), true);
    isUnsaved = false;
  } catch (const FileError& e) {
    isUnsaved = true;
    LoggerHelper::Error(e.message());
  }
}
