/*
 * Holds the folder names, suffixes and file names that other code joins into paths, as
 * compile-time constants that are described to the type system as they are declared.
 */
#pragma once
#include "kernel/Type.h"

namespace GameLoader::Utils::XML {

// Names of folders and files that the whole client shares.
class ConstString : public Object {
 public:
  CLASS(ConstString, Object);
// One entry yields both the constant and its description, with the spelled name taken from the
// same token, so the two can't drift apart.
#define NAME(name, text)                         \
  static constexpr std::string_view name = text; \
  MEMBER_(::describeConstant(#name, text))
  NAME(ASSET_FILE_HEAD, "file://");
  NAME(DLL_SUFFIX, ".dll");
  NAME(XML_SUFFIX, ".xml");
  NAME(BM_SUFFIX, ".bm");
  NAME(CONFIG_SUB_FOLDER, "data/");
  NAME(ENTITY_DEFS_PATH, "entity_defs/");
  NAME(DEFINE_LIST_FILE_NAME, "entities");
  NAME(RUNTIME_RESOURCE_PATH, "/../../RuntimeResource/");
  NAME(GAME_LOADER_DLL, "GameLoader");
  // These two are joined without a separator, so each needs its leading slash. ResLoader adds the
  // slash before the file name itself: the writable folder, then
  // "/RuntimeResource/Config/system_config.xml".
  NAME(RutimeResource, "/RuntimeResource");
  NAME(RutimeResourceConfig, "/Config");
  NAME(SystemConfigFile, "system_config.xml");
  NAME(SystemConfigExFile, "system_config_ex.xml");
  NAME(SystemConfigAndroidFile, "system_config_android.xml");
  NAME(SystemConfigIOSFile, "system_config_ios.xml");
  NAME(SystemConfigWebFile, "system_config_web.xml");
  NAME(SystemConfigPcFile, "system_config_pc.xml");
#undef NAME
  STATIC_FIELD(std::string, LocalSettingPath);  // set by the local settings
  STATIC_FIELD(std::string, ServerListPath);
};

}  // namespace GameLoader::Utils::XML

using GameLoader::Utils::XML::ConstString;
