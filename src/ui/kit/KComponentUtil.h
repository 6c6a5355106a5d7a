#pragma once
#include "engine/ChildOf.h"

// How the kit finds the nodes below a widget. A path is names with "/" between them, inactive nodes included; what is
// missing is none, except in a tree that grew in place of missing content, where it grows.
class KComponentUtil : public Object {
  CLASS(KComponentUtil, Object);
  STATIC_FIELD(bool, OPEN_LOG_WARNING);  // a failed look-up warns
  TEXT_CONSTANT(ITEM_NAME_PREFIX, "item_");
  TEXT_CONSTANT(ITEM_NAME, "item");

  static Found<eng::Node> GetChild(eng::Node& host, std::string_view childPath);
  static Found<eng::Component> GetChildComponent(eng::Node& host, std::string_view childPath, const Type& type,
                                                 std::string_view role = {});
  static Found<eng::Component> AddChildComponent(eng::Node& host, std::string_view childPath, const Type& type);

  // The name under which a click on the node has its sound: the path from the nearest canvas, all list items alike.
  static std::string GetAudioSettingPath(const eng::Node& node);
  static std::string GetAudioSettingName(const std::string& name);
};

// Where the kit's clicks become sounds.
class KComponentAudioCollective : public Object {
  CLASS(KComponentAudioCollective, Object);
  STATIC_FIELD(float, audioVolume);                        // 0 to 1
  static Callback<void(const std::string&)>& playAudio();  // the player of the sounds; without one clicks are silent
  static void PlayClickAudio(const eng::Node& node);
};
