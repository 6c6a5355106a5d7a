#pragma once
#include "kernel/List.h"
#include "kernel/Type.h"

// What cut-scenes need to have loaded.
class DramaResource : public Object {
  CLASS(DramaResource, Object);
  static void GetDramaPreloadResourceByEvent(const Ref<List<std::string>>& paths, const std::string& eventName,
                                             const std::string& eventValue);
};
