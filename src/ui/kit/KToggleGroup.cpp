/*
 * Keeps the toggles of a row in a list and notes which one is on. InitToggleList fills the list on
 * first need; after that adopt adds single toggles, while RegisterToggle and UnregisterToggle
 * build the list anew from the toggles shown below the node. A click comes in through
 * OnToggleValueChanged, which raises the group's event only if the index has changed; SelectIndex
 * and SelectNull set the index themselves and raise none.
 */
#include "ui/kit/KToggleGroup.h"

#include "kernel/format.h"

DESCRIBE(KToggleGroup)

void KToggleGroup::InitToggleList() {
  // The flag is set before the loop, because adopt calls this method again and the two would
  // otherwise never end.
  if (std::exchange(hasList_, true)) return;
  selectedIndex_ = 0;
  for (int i = 0; i < node().childCount(); i++)
    if (auto toggle = node().child(i)->get<KToggle>()) adopt(*toggle);
}

void KToggleGroup::adopt(KToggle& toggle) {
  InitToggleList();
  if (std::ranges::find(toggleList_, Handle(&toggle)) != toggleList_.end()) return;
  toggle.Index = int32_t(toggleList_.size());
  toggleList_.push_back(&toggle);
  // The state follows from the index before the toggle joins the group: while selectedIndex_ is 0,
  // the first one goes on and later ones go off.
  toggle.on(toggle.Index == selectedIndex_);
  toggle.group(this);
  toggle.onValueChanged.AddListener(bind(this, &KToggleGroup::OnToggleValueChanged));
}

const std::vector<Handle<KToggle>>& KToggleGroup::GetToggleList() {
  InitToggleList();
  return toggleList_;
}

KToggle& KToggleGroup::operator[](int32_t index) {
  // Where nodes grow, missing tabs are fetched by name: with 2 in the list, an index of 3 adopts
  // Toggle_2 and Toggle_3.
  for (auto next = int32_t(GetToggleList().size()); node().grown && next <= index; next++)
    adopt(*GetChildComponent<KToggle>(fmt("Toggle_{0}", next)));
  if (size_t(index) >= toggleList_.size()) throwIndexError(index, toggleList_.size());
  return *toggleList_[index];
}

void KToggleGroup::SetLabels(const std::vector<std::string>& labels) {
  for (size_t i = 0; i < labels.size(); i++) (*this)[int32_t(i)].SetLabel(labels[i]);
}

int32_t KToggleGroup::SelectIndex() {
  InitToggleList();
  return selectedIndex_;
}

void KToggleGroup::SelectIndex(int32_t value) {
  if (size_t(value) >= GetToggleList().size()) return;
  const Handle<KToggle> chosen = toggleList_[value];
  selectedIndex_ = value;
  // The index is already set, so a listener of `changed` that asks for it gets the new one. The
  // loop walks a copy, since such a listener may alter the list.
  for (const auto& toggle : std::vector(toggleList_))
    if (toggle && toggle != chosen) toggle->on(false);
  if (chosen) chosen->on(true);
}

void KToggleGroup::SelectNull() {
  InitToggleList();
  selectedIndex_ = -1;
  for (const auto& toggle : std::vector(toggleList_))
    if (toggle) toggle->on(false);
}

void KToggleGroup::RegisterToggle(KToggle* toggle) {
  InitToggleList();
  Ref(toggle)->group(this);
  UpdateToggleList();
}

void KToggleGroup::UnregisterToggle(KToggle* toggle) {
  InitToggleList();
  Ref(toggle)->group(nullptr);
  UpdateToggleList();
}

// Toggles that are switched off themselves are left out; that the whole group is hidden doesn't count.
static void collectShownToggles(const eng::Node& parent, std::vector<KToggle*>& toggles) {
  for (int i = 0; i < parent.childCount(); i++) {
    const eng::Node& child = *parent.child(i);
    if (!child.activeSelf()) continue;
    if (auto toggle = child.get<KToggle>()) toggles.push_back(toggle);
    collectShownToggles(child, toggles);
  }
}

void KToggleGroup::UpdateToggleList() {
  const auto listener = bind(this, &KToggleGroup::OnToggleValueChanged);
  for (const auto& toggle : std::exchange(toggleList_, {}))
    if (toggle) toggle->onValueChanged.RemoveListener(listener);
  std::vector<KToggle*> toggles;
  collectShownToggles(node(), toggles);
  for (KToggle* toggle : toggles) {
    // The walk goes through all levels and may also find toggles that belong to another group.
    if (toggle->group() != this) continue;
    toggleList_.push_back(toggle);
    toggle->onValueChanged.AddListener(listener);
  }
  UpdateSelectIndex();
}

void KToggleGroup::UpdateSelectIndex() {
  const auto on = std::ranges::find_if(toggleList_, [](const auto& toggle) { return toggle && toggle->on(); });
  selectedIndex_ = on == toggleList_.end() ? -1 : int32_t(on - toggleList_.begin());
}

void KToggleGroup::OnToggleValueChanged(KToggle*, bool isOn) {
  if (!isOn) return;
  const int32_t before = selectedIndex_;
  UpdateSelectIndex();
  // A click that leads from tab 0 to tab 2 compares 2 with 0 and raises the event; another click
  // on tab 2 finds 2 both times.
  if (selectedIndex_ != before) onSelectedIndexChanged.Invoke(this, selectedIndex_);
}

void KToggleGroup::react(Callback<void(KToggleGroup*, int32_t)> onSelected) {
  onSelectedIndexChanged.AddListener(onSelected);
}
