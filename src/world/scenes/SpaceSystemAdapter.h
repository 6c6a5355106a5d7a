#pragma once
#include "kernel/List.h"

// Which component runs the action of a record in a space file.
class SpaceSystemAdapter : public Object {
  CLASS(SpaceSystemAdapter, Object);
  using Classes = Map<std::string, const Type*>;
  static Ref<Classes> GetEntityTypeRuntimeBehaviourMap();  // by EntityType; records of some types never run

 private:
  STATIC_FIELD(Ref<Classes>, entityTypeRuntimeBehaviourMap);
};
