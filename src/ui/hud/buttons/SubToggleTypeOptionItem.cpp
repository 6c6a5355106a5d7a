/*
 * Runs one sub-tab row: keepRecord fills in label, red dot and guide finger, and Refresh or a tap
 * opens the page through GameData::navigate. The finger depends on a function id that is shared
 * through GuideData and announced by CHECK_SHOW_GUIDE. A tap on the guided row clears that id, so
 * rows filled later don't point at it again.
 */
#include "ui/hud/buttons/SubToggleTypeOptionItem.h"

#include "core/ExtensionUtil.h"
#include "events/MainUIEvents.h"
#include "events/SubToggleTypeEvent.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionData.h"
#include "kernel/Method.h"
#include "ui/hud/GuideData.h"
#include "ui/hud/hudBasics.h"
#include "world/player/ofPlayer.h"

DESCRIBE(SubToggleTypeOptionItem)

void SubToggleTypeOptionItem::OnCreate() {
  toggle_.node().getOrAdd<KButtonHitArea>();
  // Added once per row and removed in Dispose with an equal binding; the two must stay in step.
  EventDispatcher::AddEventListener(MainUIEvents::CHECK_SHOW_GUIDE, bind(this, &Self::OnCheckShowGuide));
}

void SubToggleTypeOptionItem::Show() {
  SCRIPTED(Show);
  listen(SubToggleTypeEvent::REFRESH_RED_POINT, &Self::CheckRefreshNotice);
}

void SubToggleTypeOptionItem::Dispose() {
  SCRIPTED(Dispose);
  EventDispatcher::RemoveEventListener(MainUIEvents::CHECK_SHOW_GUIDE, bind(this, &Self::OnCheckShowGuide));
}

// Its name shows at once; the page of the selected one opens when the row lies within the window.
void SubToggleTypeOptionItem::keepRecord(const Value& data) {
  KListItemBase::keepRecord(data);
  if (!record()) return;
  toggle_->SetLabel(ExtensionUtil::ToLanguage(record()->name()));
  SetFunction(record());
  // The event may have fired before this row had its record, so the stored id is replayed.
  OnCheckShowGuide(ofPlayer<GuideData>()->fx_func_id);
}

void SubToggleTypeOptionItem::Refresh() {
  if (record() && IsSelected()) openSubTab();
}

void SubToggleTypeOptionItem::openSubTab() { GameData::navigate(record()->em(), {toText(record()->tab())}); }

void SubToggleTypeOptionItem::OnValueChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnValueChanged, toggle, isOn);
  toggle_->on(true);  // a tap never switches a sub-tab off
  // A tap on the tab that is already on arrives with isOn false: it is put back on above and opens
  // nothing.
  if (!isOn || !record()) return;
  const int32_t tapped = record()->id();  // the feature's panel may fill the list anew
  openSubTab();
  isGuided_ = false;
  HideGuideFx();
  GuideData& guide = *ofPlayer<GuideData>();
  // Compared with the id saved before navigating, since record() may be another function by now. A
  // guide for a different row is left standing.
  if (guide.fx_func_id == tapped) guide.fx_func_id = 0;
}

void SubToggleTypeOptionItem::SetFunction(const Ref<GameData::function>& function) {
  SCRIPTED(SetFunction, function);
  RefreshNotice();
}

void SubToggleTypeOptionItem::RefreshNotice() {
  SCRIPTED(RefreshNotice);
  toggle_->SetGreenPoint(ofPlayer<FunctionData>()->IsSubIndexNotice(record()->em(), record()->tab()));
}

void SubToggleTypeOptionItem::CheckRefreshNotice(int32_t funcId) {
  SCRIPTED(CheckRefreshNotice, funcId);
  // The event names the feature, not the sub-tab, so all rows of that feature ask for their dot
  // again.
  if (record() && record()->em() == funcId) RefreshNotice();
}

void SubToggleTypeOptionItem::OnCheckShowGuide(int32_t funcId) {
  SCRIPTED(OnCheckShowGuide, funcId);
  // A tap clears this flag, and then CheckShowGuide alone can't bring the finger back; it takes a
  // new guide check.
  isGuided_ = true;
  CheckShowGuide(funcId);
}

void SubToggleTypeOptionItem::CheckShowGuide(int32_t funcId) {
  SCRIPTED(CheckShowGuide, funcId);
  if (Visible() && isGuided_ && record() && record()->id() == funcId)
    ShowGuideFx();
  else
    HideGuideFx();
}

void SubToggleTypeOptionItem::ShowGuideFx() {
  SCRIPTED(ShowGuideFx);
  finger_.show(node(), {-114, 0});
}

void SubToggleTypeOptionItem::HideGuideFx() {
  SCRIPTED(HideGuideFx);
  finger_.hide();
}
