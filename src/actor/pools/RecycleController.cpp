/*
 * Gathers asset paths in a set, so that a path added several times is released once by each
 * RecycleAll.
 */
#include "actor/pools/RecycleController.h"

#include "assets/ObjectPool.h"
#include "kernel/Method.h"

DESCRIBE(RecycleController)

void RecycleController::Add(const std::string& path) {
  SCRIPTED(Add, path);
  _pathSet.add(path);
}

void RecycleController::RecycleAll() {
  SCRIPTED(RecycleAll);
  // Goes over a copy, so that a path added during a release can't disturb the loop.
  for (const std::string& path : OrderedSet(_pathSet)) ObjectPool::Instance()->Release(path);
}
