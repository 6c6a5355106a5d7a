#pragma once
#include "storage/remembered/LocalSettingData.h"

// The login state of this device and its file. Whoever changes the record saves it.
class LocalSetting : public Object {
 public:
  CLASS(LocalSetting, Object);
  STATIC_FIELD(Ref<LocalSettingData>, settingData, make<LocalSettingData>());  // new, until Init reads the file
  STATIC_FIELD(std::string, KeyName, "SelectServerIdBeforeCombine");
  STATIC_FIELD(int32_t, selectServerIdBeforeCombine);
  STATIC_FIELD(Ref<ById<int32_t>>, serverNumbers);  // of the entries of the server list, once there is one
  STATIC_FIELD(bool, isUnsaved);  // the last Save has failed: the record holds for this run alone

  static void Init();  // at the start, and again after each loaded server list
  static void Save();  // a failure is one line of the log
  static void LoadLocalSetting();
  static void InitLocalSetting();
  static void LoadConfig();
};
