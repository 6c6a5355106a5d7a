/*
 * Finds nodes and components below a widget, and names the sound of a click. The look-ups rest on
 * findOrGrow and give none on failure, with a warning if OPEN_LOG_WARNING is set. For a click, the
 * names from the nearest canvas down to the node are joined to a path and handed to the player.
 */
#include "ui/kit/KComponentUtil.h"

#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "engine/ui/Canvas.h"
#include "kernel/format.h"
#include "kernel/text.h"

DESCRIBE(KComponentUtil, KComponentAudioCollective)

Found<eng::Node> KComponentUtil::GetChild(eng::Node& host, std::string_view childPath) {
  eng::Node* child = eng::findOrGrow(host, childPath);
  if (!child && OPEN_LOG_WARNING) eng::warn(fmt("{0} has no child {1}", host.name, childPath));
  return child;
}

Found<eng::Component> KComponentUtil::GetChildComponent(eng::Node& host, std::string_view childPath, const Type& type,
                                                        std::string_view role) {
  eng::Component* component = eng::findOrGrow(host, childPath, type, role);
  // GetChild warns by itself when the node is missing, so the message below is left for a node
  // that exists but lacks the component.
  if (!component && OPEN_LOG_WARNING && GetChild(host, childPath))
    eng::warn(fmt("{0} has no {1} at {2}", host.name, type.name, childPath));
  return component;
}

Found<eng::Component> KComponentUtil::AddChildComponent(eng::Node& host, std::string_view childPath, const Type& type) {
  eng::Node* child = GetChild(host, childPath);
  if (!child) return nullptr;
  return child->add(type);
}

std::string KComponentUtil::GetAudioSettingName(const std::string& name) {
  // Both "item_3" and "item_12" become "item", so list entries share one sound.
  return contains(name, ITEM_NAME_PREFIX) ? ITEM_NAME : name;
}

std::string KComponentUtil::GetAudioSettingPath(const eng::Node& node) {
  std::string path = GetAudioSettingName(node.name);
  for (const eng::Node* above = node.parent(); above; above = above->parent()) {
    path = GetAudioSettingName(above->name) + "/" + path;
    // Checked after the name is added, so the canvas is part of the path: item_4 in List below
    // Main gives "Main/List/item" if Main has the canvas. Without a canvas the path goes up to the
    // root.
    if (above->get<eng::Canvas>()) break;
  }
  return path;
}

Callback<void(const std::string&)>& KComponentAudioCollective::playAudio() {
  struct Player : Callback<void(const std::string&)> {};
  return eng::single<Player>();
}

void KComponentAudioCollective::PlayClickAudio(const eng::Node& node) {
  if (!playAudio().dead()) playAudio()(KComponentUtil::GetAudioSettingPath(node));
}
