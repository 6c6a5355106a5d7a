/*
 * Keeps spare nodes in a queue for each key, and waiting requests in one more queue from which
 * each Update runs the first. Parking puts a node below the pool's own node and taking it out
 * unhooks it, so the parent tells whether a model is in the pool.
 */
#include "actor/pools/SparePool.h"

#include "kernel/Method.h"

DESCRIBE(SparePool)

void SparePool::Release() {
  SCRIPTED(Release);
  TessikWorld::UnregisterUpdate(updateName_, bind(this, &SparePool::Update));
}

void SparePool::Update() {
  SCRIPTED(Update);
  if (_delayCreateCallbacks.empty()) return;
  // The request leaves the queue before it runs, so one that it adds in turn simply waits for a
  // later Update.
  const Callback<void()> request = std::move(_delayCreateCallbacks.front());
  _delayCreateCallbacks.pop_front();
  request();
}

eng::Node* SparePool::takeSpare(const Key& key) {
  auto& spares = _typeIdGameObjectMap[key];
  while (!spares.empty()) {
    const Handle<eng::Node> spare = spares.front();
    spares.pop_front();
    // A spare can be destroyed while parked. Its handle is dropped and the next is tried: from a
    // destroyed one, B and C, B is returned and C stays.
    if (!spare) continue;
    spare->parent(nullptr, false);
    return spare.get();
  }
  return nullptr;
}

// Without the test of the parent, a model returned twice would be queued twice and lent to two
// users at once.
bool SparePool::mayPark(Handle<eng::Node> model) const { return model && _poolObj && _poolObj != model->parent(); }

void SparePool::park(const Key& key, eng::Node& model) {
  model.parent(_poolObj.get(), false);
  model.localPos({});
  _typeIdGameObjectMap[key].push_back(&model);
}

void SparePool::Clear() {
  SCRIPTED(Clear);
  clearExcept({});
}

void SparePool::clearExcept(const std::vector<int32_t>& keptIds) {
  for (auto& [key, spares] : _typeIdGameObjectMap) {
    // Only the id is compared, so all variants of a kept id stay.
    if (std::ranges::count(keptIds, key.first)) continue;
    // The queue is emptied before its nodes are destroyed, so it holds no handles to them while
    // they go.
    for (const Handle<eng::Node>& spare : std::exchange(spares, {}))
      if (spare) eng::destroy(spare.get());
  }
}
