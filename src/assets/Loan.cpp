/*
 * Carries a loan's request from the question until its objects have gone back. await() ties the
 * newest request to the loan, and arrive() either moves it from awaited_ to held_ and tells the
 * receiver, or gives its objects straight back. The pointer `loan` decides which: cancel() empties
 * it, and a later arrival finds no owner.
 */
#include "assets/Loan.h"

#include "assets/ObjectPool.h"
#include "engine/system/Console.h"

AnyLoan& AnyLoan::operator=(AnyLoan&& other) noexcept {
  if (this == &other) return *this;
  clear();
  awaited_ = std::move(other.awaited_);
  held_ = std::move(other.held_);
  // The request on its way still points at the moved-from loan, and arrive() would deliver there.
  if (awaited_) awaited_->loan = this;
  return *this;
}

void AnyLoan::await(const Ref<Request>& request) {
  cancel();
  awaited_ = request;
  request->loan = this;
}

void AnyLoan::cancel() {
  const Ref<Request> request = std::move(awaited_);
  if (!request) return;
  request->loan = nullptr;
  request->onArrival = nullptr;
  request->isAbandoned = nullptr;
}

void AnyLoan::clear() {
  cancel();
  if (const Ref<Request> request = std::move(held_)) request->giveBack();
}

void AnyLoan::Request::arrive() {
  if (loan && isAbandoned && isAbandoned()) loan->cancel();
  if (!loan) return giveBack();

  const Ref<Request> self = this;
  // Copied first, because owner.clear() runs cancel(), which empties onArrival on this very
  // request.
  const auto tell = onArrival;
  AnyLoan& owner = *loan;
  owner.clear();
  owner.held_ = self;
  if (tell) tell(owner.held(0));
}

void AnyLoan::Request::giveBack() {
  // The list is emptied before the calls, so a second giveBack() finds no object to return twice.
  for (const Handle<Object>& object : std::exchange(objects, {}))
    if (object && giveBackOne) eng::printErrors("giving back a loan", [&] { giveBackOne(object.get()); });
  eng::printErrors("giving back a loan", [&] { std::exchange(giveBackAll, nullptr).callIfAlive(); });
}

void AnyLoan::destroyInstance(Object* nodeOrComponent) {
  auto* component = cast<eng::Component>(nodeOrComponent);
  eng::destroy(component ? &component->node() : cast<eng::Node>(nodeOrComponent));
}

Callback<void()> AnyLoan::releaseToPool(const Paths& paths) {
  return [paths, pool = Handle<ObjectPool>(ObjectPool::Instance())] {
    if (!pool) return;  // the client is ending
    for (const std::string& path : paths) pool->Release(path);
  };
}

void AnyLoan::askForInstances(const Paths& paths, Callback<void(const std::vector<Handle<eng::Node>>&)> answer) {
  ObjectPool::Instance()->GetGameObjectsAsync(paths, std::move(answer));
}

void AnyLoan::askForAssets(const Paths& paths, Callback<void(const std::vector<Ref<eng::Asset>>&)> answer) {
  ObjectPool::Instance()->GetObjects(paths, std::move(answer));
}
