#pragma once
#include "kernel/OrderedMap.h"
#include "kernel/Type.h"

// Collects the paths of lent assets, to release each of them once, all together.
class RecycleController : public Object {
  CLASS(RecycleController, Object);
  void Add(const std::string& path);
  void RecycleAll();  // and keeps the paths

 private:
  OrderedSet<std::string> _pathSet;
};
