#pragma once
#include "combat/skills/SkillEventData.h"
#include "kernel/List.h"

// Lists what a skill will need, for preloading: sounds, and effects at their lowest quality. The paths are in the asset
// pool's form; one that is needed twice stands there twice.
class ACTResource : public Object {
  CLASS(ACTResource, Object);
  using Paths = Ref<List<std::string>>;
  static Paths GetSkillResourcePaths(int32_t skillID);
  static Paths GetVisualFXResourcePaths(int32_t visualFXID);
  static void GetEventResources(const Ref<SkillEventData>& eventData, const Paths& pathList);
  static void AddACTPathToPathList(const std::string& path, const Paths& pathList);
};
