/*
 * Lets the player pick another vocation and leads him through a chain of questions before the
 * request is sent. ReplaceVocationPanel opens ReplaceVocationTipsPanel with the list [2,
 * vocation]; each confirmation raises the step in that list and reopens the panel, until step 4
 * calls ChangeVocationManager. Step 1 stands apart: it leaves the mission and doesn't go on to
 * step 2.
 */
#include "features/vocation/vocationPanels.h"

#include "core/ExtensionUtil.h"
#include "features/dungeon/MissionManager.h"
#include "features/vocation/ChangeVocationManager.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/system/create_player_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/kit/lists/centredLists.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleMainUI {

DESCRIBE(VocationItem, ReplaceVocationPanel, ReplaceVocationTipsPanel)

using GameData::create_player_helper;

// Used when no vocation is selected or the request names none.
constexpr int32_t kVocationByDefault = 1;

void VocationItem::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  const auto icons = GameData::global_params_helper::GetIconArray(record());
  // Entry 0 is the normal icon and entry 1 the selected one. With fewer than two, both pictures
  // stay as they were.
  if (!icons || icons->size() < 2) return;
  normal_->SetIcon((*icons)[0]);
  selected_->SetIcon((*icons)[1]);
}

void VocationItem::ShowSelected(bool selected) {
  normal_.show(!selected);
  selected_.show(selected);
}

void VocationItem::Show() {
  SCRIPTED(Show);
  RefreshInfo();
}

// ---- Choosing

void ReplaceVocationPanel::OnCreate() {
  constexpr int32_t kGap = 15;
  layOutCentredRow(*vocations_, *scrollView_, kGap);
  scrollView_->ScrollRect()->movement = eng::ScrollArea::Movement::Clamped;
}

// The text that showCost writes contains the held amount as well as the price, so it goes stale
// when the player's things change.
void ReplaceVocationPanel::OnEnable() { keepCurrent(this, {kHisThings}, &ReplaceVocationPanel::showCost); }

void ReplaceVocationPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Must come before the big icon, which is chosen by the selection that RefreshData sets.
  RefreshData();
  RefereshBigIcon();
  BasePanel::SetData(data);
}

void ReplaceVocationPanel::RefreshData() {
  SCRIPTED(RefreshData);
  vocations_->Fill<VocationItem>(create_player_helper::GetVocationList());
  vocations_->SelectedIndex(0);
  showCost();
}

void ReplaceVocationPanel::showCost() {
  constexpr int32_t kCostText = 42205;
  const auto costs = GameData::global_params_helper::GetChangeVocationCost();
  if (!costs || costs->size() == 0) return;
  // Only the first cost is shown, even if the table lists several. For a price of 5 with 3 held,
  // the text gets 5 and then 3; nothing here stops the player from going on.
  const auto [itemId, count] = *costs->begin();
  costItem_->SetItemData(itemId);
  cost_->text(ExtensionUtil::ToLanguage(kCostText, count, GameData::item_helper::GetMyMoneyCountByItemId(itemId)));
}

void ReplaceVocationPanel::RefereshBigIcon() {
  SCRIPTED(RefereshBigIcon);
  if (const auto vocation = chosenVocation()) picture_->SetIcon(create_player_helper::GetBigIcon(*vocation));
}

void ReplaceVocationPanel::OnSelectedIndexChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectedIndexChanged, list, index);
  RefereshBigIcon();
}

void ReplaceVocationPanel::OnSure() {
  SCRIPTED(OnSure);
  // Starts at step 2, so the question about leaving the mission isn't asked on this way.
  ExtensionUtil::Show(PanelName::ReplaceVocationTips,
                      std::vector{ReplaceVocationTipsPanel::Tips2, chosenVocation().value_or(kVocationByDefault)});
  ClosePanel();
}

std::optional<int32_t> ReplaceVocationPanel::chosenVocation() const {
  // The row index is looked up in a newly fetched list, which works as long as it has the order
  // with which RefreshData filled the rows. An index of -1 or one past the end gives no vocation.
  const auto others = create_player_helper::GetVocationList();
  const int32_t index = vocations_->SelectedIndex();
  if (index < 0 || size_t(index) >= others->size()) return {};
  return (*others)[index];
}

// ---- Asking

void ReplaceVocationTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (!data.isNone()) {
    // A reference to the caller's list, not a copy, so the step that OnSure writes is what the
    // reopened panel reads here.
    request_ = data.to<Ref<AnyList>>();
    // An empty list gives step 0, for which RefreshData changes nothing and OnSure has no case.
    currentTips = request_->size() > 0 ? request_->at(0).to<int32_t>() : 0;
    vocation_ = request_->size() > 1 ? request_->at(1).to<int32_t>() : kVocationByDefault;
  }

  RefreshData();
  BasePanel::SetData(data);
}

void ReplaceVocationTipsPanel::RefreshData() {
  SCRIPTED(RefreshData);
  constexpr int32_t kQuestionText = 42210;
  if (currentTips < Tips1 || currentTips > Tips4) return;
  ChangeVisible(currentTips == Tips1, currentTips == Tips2, currentTips == Tips3, currentTips == Tips4);
  // Only this question names the vocation, so its text is made at run time; the other blocks have
  // fixed captions.
  if (currentTips == Tips3)
    question_->text(ExtensionUtil::ToLanguage(kQuestionText, create_player_helper::GetVocationName(vocation_)));
}

void ReplaceVocationTipsPanel::ChangeVisible(bool b1, bool b2, bool b3, bool b4) {
  SCRIPTED(ChangeVisible, b1, b2, b3, b4);
  blocks_[0].show(b1);
  blocks_[1].show(b2);
  blocks_[2].show(b3);
  blocks_[3].show(b4);
}

void ReplaceVocationTipsPanel::OnSure() {
  SCRIPTED(OnSure);
  switch (currentTips) {
    case Tips1:
      ClosePanel();
      ExtensionUtil::Close(PanelName::Bag);
      return MissionManager::Instance()->RequestQuitMission();
    case Tips2:
    case Tips3:
      // Turns [2, v] into [3, v], then [3, v] into [4, v]. It has to happen before Show, which
      // passes the same list on.
      if (request_->size() > 0) request_->set(0, currentTips + 1);
      ClosePanel();  // the next question is new to him, so that the second of a double click doesn't answer it
      return ExtensionUtil::Show(PanelName::ReplaceVocationTips, request_);
    case Tips4:
      ChangeVisible(false, false, false, true);
      // The only place where the change is requested. The panel isn't closed in this branch.
      return ChangeVocationManager::Instance()->RequestChangeVocation(vocation_);
  }
}

void ReplaceVocationTipsPanel::OnCancle() {
  SCRIPTED(OnCancle);
  ClosePanel();
}

}  // namespace ModuleMainUI
