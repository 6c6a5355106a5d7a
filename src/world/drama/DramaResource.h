#pragma once
#include "kernel/List.h"
#include "kernel/Type.h"

// What dramas need to have loaded. Each method adds to `paths`.
class DramaResource : public Object {
  CLASS(DramaResource, Object);
  using Paths = Ref<List<std::string>>;
  static void GetDramaPreloadResource(const Paths& paths, const std::string& dramaName);
  // From the mark, through "End" and the closing section, to the next mark.
  static void GetDramaMarkPreloadResource(const Paths& paths, const std::string& dramaName,
                                          const std::string& dramaMark);
  static void GetDramaPreloadResourceByEvent(const Paths& paths, const std::string& eventName,
                                             const std::string& eventValue);
  static void AddToPaths(const Paths& paths, const std::string& path);  // unless it is empty or there already
};
