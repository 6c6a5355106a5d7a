#pragma once
#include "engine/Node.h"

// The dialogs and bars of the start-up each drive one node, their skin. This is the part of it at a path; a skin
// without that part can't be used and throws.
eng::Node& partOf(eng::Node& skin, std::string_view path);
[[noreturn]] void failPart(eng::Node& skin, std::string_view path);
template<class T> T& partOf(eng::Node& skin, std::string_view path) {
  T* component = partOf(skin, path).get<T>();
  if (!component) failPart(skin, path);
  return *component;
}
eng::Node* makeSkin(const std::string& name);  // a built-in one, for the whole run
