#pragma once
#include <set>

#include "kernel/OrderedMap.h"

namespace script {

// The classes of the client that the scripts back with classes of their own, as their start-up tables say.
struct Claims {
  std::set<std::string> itemClasses;            // list items that are nothing but script (PanelClassDef)
  OrderedMap<std::string, std::string> views;   // class of a container -> class of the scripts (ViewClassDef)
  OrderedMap<std::string, std::string> panels;  // the same for panels (UIPanelClassDef)
  std::set<uint32_t> behaviourTrees;            // whose nodes run in the scripts (luaBTNode)
};
Claims& claims();

}  // namespace script
