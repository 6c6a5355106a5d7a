/*
 * Takes a list item through its life: it receives a record, shows it, is selected or clicked, and
 * is disposed of once. A new record is kept first, then shown at once or only marked dirty.
 * Whether the node is active depends on two flags, the wish of the caller and the fault of the
 * last record, which Visible() and setFault() combine.
 */
#include "ui/kit/lists/KListItemBase.h"

#include "core/log/LoggerHelper.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "kernel/Method.h"
#include "ui/kit/lists/KList.h"
#include "ui/kit/lists/KScrollRect.h"

DESCRIBE(KListItemBase)
OPEN_METHOD(KListItemBase, RegisterLua, &KListItemBase::RegisterLua);

Value KListItemBase::Data() const {
  GETTER(Data);
  return keptRecord();
}

void KListItemBase::Data(const Value& data) {
  SETTER(Data, data);
  keepRecord(data);
  if (waitsToBeSeen())
    SetDataDirty();
  else
    DoRefreshData();
}

// The fault is cleared only after Refresh() has returned; when that throws, an item hidden by a
// fault stays hidden.
void KListItemBase::DoRefreshData() {
  SCRIPTED(DoRefreshData);
  Refresh();
  setFault(false);
}

void KListItemBase::showOrHide(const Value& data) {
  // Cleared up front because an item that waits to be seen is only marked dirty by Data() and
  // doesn't get to the reset in DoRefreshData().
  setFault(false);
  try {
    Data(data);
  } catch (const Error& e) {
    LoggerHelper::Except(e, fmt("record {0} of {1}", Index, node().path()));
    setFault(true);
  }
}

void KListItemBase::Visible(bool visible) {
  // The wish is kept even while a fault hides the item, so that setFault(false) can restore it.
  isWanted_ = visible;
  node().active(visible && !hasFault_);
}

void KListItemBase::setFault(bool hasFault) {
  if (std::exchange(hasFault_, hasFault) != hasFault) Visible(isWanted_);
}

void KListItemBase::Show() { SCRIPTED(Show); }
void KListItemBase::Hide() { SCRIPTED(Hide); }
void KListItemBase::Dispose() { SCRIPTED(Dispose); }

void KListItemBase::IsSelected(bool selected) {
  isSelected_ = selected;
  ShowSelected(selected);
}

void KListItemBase::enable() {
  node().isIcon = true;
  KContainer::enable();
  Show();
}

void KListItemBase::disable() {
  KContainer::disable();
  Hide();
}

void KListItemBase::destroy() {
  const auto list = node().parent() ? node().parent()->get<KList>() : nullptr;
  // An item that is already disposed of isn't reported to the list again.
  if (list && !isDisposed_) list->forget(*this);
  disposeOnce();
  KContainer::destroy();
}

void KListItemBase::disposeOnce() {
  if (!std::exchange(isDisposed_, true)) Dispose();
}

void KListItemBase::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  Click();
}

void KListItemBase::pointerDown(eng::PointerEvent& event) { eng::select(&node(), &event); }

bool KListItemBase::OnDragFaild(eng::PointerEvent* event, KScrollRect* scrollRect) {
  // The node that pointerDown() selected, or a control inside the item that took the press.
  const eng::Node* pressed = eng::selected();
  if (!pressed || !pressed->isBelow(&node())) return false;
  if (pressed == &node()) {
    pointerClick(*Ref(event));
    return true;
  }
  if (auto button = pressed->get<eng::Button>()) {
    button->submit();  // a disabled one does nothing
    return true;
  }
  const auto lists = node().below<KList>();
  const auto areas = node().below<KScrollRect>();
  if (!lists.empty() && !areas.empty() && !areas[0]->enabled()) lists[0]->OnDragFaild(event, scrollRect);
  return false;
}
