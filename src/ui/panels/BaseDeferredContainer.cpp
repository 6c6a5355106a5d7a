/*
 * Puts off loading a container's content until the first Show or enabling. Whichever comes last,
 * the loaded content or the enabling, leads to showContent, where the one-time OnLoaded precedes
 * SetData and OnShow.
 */
#include "ui/panels/BaseDeferredContainer.h"

#include "kernel/Method.h"

DESCRIBE(BaseDeferredContainer)

void BaseDeferredContainer::Show(const Value& data) {
  SCRIPTED(Show, data);
  data_ = data;
  if (!active())
    Visible(true);  // which shows it, unless something above it is hidden
  else if (IsLoaded())
    SetData(data);
  load();
}

void BaseDeferredContainer::Close() {
  SCRIPTED(Close);
  Visible(false);
  // Needed where disable does not run, as after a Show under a hidden parent.
  data_.reset();
}

void BaseDeferredContainer::enable() {
  KContainer::enable();
  IsLoaded() ? showContent() : load();
}

void BaseDeferredContainer::disable() {
  data_.reset();
  if (hasToldOfLoad_) OnClose();
  KContainer::disable();
}

void BaseDeferredContainer::load() {
  // The test also sets the flag, so calls that come before Loaded start no second load.
  if (IsLoaded() || std::exchange(isLoading_, true)) return;
  Ref(node().get<KDeferredLoadComponent>())->LoadChildPrefab(bind(this, &BaseDeferredContainer::Loaded));
}

void BaseDeferredContainer::Loaded(eng::Node* go) {
  isLoading_ = false;
  content_ = go->getOrAdd<KContainer>();
  if (active()) showContent();
}

void BaseDeferredContainer::showContent() {
  if (!std::exchange(hasToldOfLoad_, true)) {
    Content().active(true);
    OnLoaded(&Content());
  }
  if (data_) SetData(Value(*data_));
  OnShow(data_.value_or(Value()));
}
