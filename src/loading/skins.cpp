/*
 * Finds the parts below a skin and throws MissingKey, naming skin and path, where one is missing,
 * so callers get a reference and need no null test.
 */
#include "loading/skins.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/templates/Template.h"
#include "kernel/Error.h"
#include "kernel/format.h"

void failPart(eng::Node& skin, std::string_view path) {
  throw MissingKey(fmt("{0} can't be used: it has no proper {1}", skin.name, path));
}

eng::Node& partOf(eng::Node& skin, std::string_view path) {
  eng::Node* part = skin.find(path);
  if (!part) failPart(skin, path);
  return *part;
}

eng::Node* makeSkin(const std::string& name) {
  eng::Node* skin = eng::spawn(eng::resources().load(name));
  skin->keep();
  return skin;
}
