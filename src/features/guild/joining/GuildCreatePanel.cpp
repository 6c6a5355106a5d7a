/*
 * Runs the panel in which a player finds or founds a guild. The panel switches between two guild
 * lists and shows the founding view when a list triggers SHOW_GUILD_CREATE_VIEW. Founding passes
 * through a length check, the judgement of the name, which answers in onJudged, and the check of
 * the costs before the request is sent. The costs are read anew by each method that needs them, so
 * none of them depends on an earlier refresh.
 */
#include "features/guild/joining/GuildCreatePanel.h"

#include "common/TessikUtils.h"
#include "core/error_code.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/system/GlobalParams.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {
using GameData::item_helper;

DESCRIBE(GuildCreateView, GuildCreatePanel)

void CostLine::show(int32_t itemId, const std::string& text, bool isEnough) const {
  icon_->SetIcon(item_helper::GetIcon(itemId));
  text_->text(text);
  // Exactly one of the two captions is visible.
  enough_.show(isEnough);
  missing_.show(!isEnough);
}

// ---- Founding

bool GuildCreateView::Cost::isMet() const {
  // Having just the required number is enough. The currency is counted by its item id like the
  // medal.
  return BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(itemId) >= count;
}

std::vector<GuildCreateView::Cost> GuildCreateView::costs() const {
  std::vector<Cost> costs;
  const auto cost = GlobalParams::GetGuildCreateCostDict();
  // The order of the entries matters: the first is drawn as the currency, the second as the medal.
  // Further ones would not be drawn, but CheckItemCount would still demand them.
  for (const auto& [itemId, count] : cost->entries) costs.push_back({itemId, count});
  return costs;
}

void GuildCreateView::OnEnable() {
  listen(GuildEvents::ACTION_ALLIANCE_CREATE_REQ, &GuildCreateView::OnClickCloseBtn);
  listen(TessikEngine::Events::Event<int32_t>(PanelManager::GetEnablePanelCanvasEventName(PanelName::GuildCreate)),
         &GuildCreateView::RefreshContent);  // he may have bought a medal
  // His things and money can change while the view is open, and the cost lines must follow.
  keepCurrent(this, {kHisThings, "money_gold", "money_diamond", "money_bind_diamond"},
              &GuildCreateView::RefreshContent);
  name_->ClearInputContent();
  RefreshContent();
}

void GuildCreateView::RefreshContent() {
  SCRIPTED(RefreshContent);
  RefreshGoldCost();
  RefreshMedalCost();
}

void GuildCreateView::RefreshGoldCost() {
  SCRIPTED(RefreshGoldCost);
  constexpr int32_t kCostText = 20712;
  const auto all = costs();
  if (all.empty()) return;
  const Text name = item_helper::GetItemName(all[0].itemId);
  // The count is shortened for display alone. isMet compares the full number.
  currency_.show(all[0].itemId, ExtensionUtil::ToLanguage(kCostText, ExtensionUtil::ToShort(all[0].count), name),
                 all[0].isMet());
}

void GuildCreateView::RefreshMedalCost() {
  SCRIPTED(RefreshMedalCost);
  constexpr int32_t kMedalText = 20715;
  const auto all = costs();
  getMedal_.show(false);
  // With fewer than two costs there is no medal to buy, and all[1] below would be out of range.
  if (all.size() < 2) return buyMedal_.show(false);
  medal_.show(all[1].itemId, ExtensionUtil::ToLanguage(kMedalText), all[1].isMet());
  buyMedal_.show(!all[1].isMet());
}

bool GuildCreateView::CheckItemCount() {
  SCRIPTED(CheckItemCount);
  constexpr int32_t kTooLittleTip = 20080;
  // Stops at the first cost that isn't met. Who lacks both currency and medal is told about the
  // currency first.
  for (const Cost& cost : costs()) {
    if (cost.isMet()) continue;
    TessikUtils::FloatTips(kTooLittleTip, item_helper::GetItemName(cost.itemId));
    return false;
  }
  return true;
}

void GuildCreateView::OnClickGetMedalBtn() { SCRIPTED(OnClickGetMedalBtn); }

void GuildCreateView::OnClickBuyMedalBtn() {
  SCRIPTED(OnClickBuyMedalBtn);
  if (const auto all = costs(); all.size() > 1) showInMall(all[1].itemId);
}

void GuildCreateView::OnClickGuildCreateBtn() {
  SCRIPTED(OnClickGuildCreateBtn);
  // A name of the wrong length is never judged. Nothing is sent from here, as the judgement comes
  // back through the callback.
  if (!isWrongLength(name_->GetInputText(), rulesForNames())) name_->Judge(bind(this, &GuildCreateView::onJudged));
}

// A forbidden name is reported before a missing cost, and the costs are counted at this moment,
// not when the button was tapped.
void GuildCreateView::onJudged(bool isForbidden) {
  if (isForbidden)
    SystemInfoManager::Instance()->Show(error_code::ERR_ALLIANCE_NAME_BAN_WORDS);
  else if (CheckItemCount())
    GuildManager::Instance()->AllianceCreateReq(name_->GetInputText());
}

// ---- The panel

void GuildCreatePanel::OnCreate() {
  // bestGuilds_ is left alone here because OnCheckRankState, called from OnShow, sets both lists.
  // The founding view waits for its event.
  allGuilds_.show(false);
  founding_.show(false);
}

void GuildCreatePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(GuildEvents::SHOW_GUILD_CREATE_VIEW, &GuildCreatePanel::OnShowGuildCreateView);
  watchPlayer(*this, "alliance_state", bind(this, &GuildCreatePanel::OnAllianceStateChanged));
  watchPlayer(*this, "alliance_rank_state", bind(this, &GuildCreatePanel::OnCheckRankState));
  // Called directly as well, so that a list is chosen at opening without waiting for a change of
  // the state.
  OnCheckRankState();
  BasePanel::OnShow(data);
}

void GuildCreatePanel::OnCheckRankState() {
  SCRIPTED(OnCheckRankState);
  const bool isOpen = GuildManager::Instance()->isFightRankOpen();
  bestGuilds_.show(isOpen);
  allGuilds_.show(!isOpen);
}

void GuildCreatePanel::OnShowGuildCreateView() {
  SCRIPTED(OnShowGuildCreateView);
  founding_.show(true);
}

void GuildCreatePanel::OnAllianceStateChanged() {
  SCRIPTED(OnAllianceStateChanged);
  // Other changes of the state leave the panel open.
  if (PlayerAvatar::Player()->alliance_state != 1) return;
  ClosePanel();
  GameData::navigate(FunctionIdEnum::Guild);
}

}  // namespace ModuleGuild
