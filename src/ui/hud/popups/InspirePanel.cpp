/*
 * Lets the player pick gold or diamonds and sends one purchase request for each click that passes
 * the checks. The counts in CopyData and the limits in the global parameters decide which currency
 * is still open. SetData picks the default, REFRESH_INSPIRE corrects the choice later, and
 * refusal() tests limit and money before a request goes out. All of them share paysWithDiamonds_.
 * The automatic switch is separate: it sends its request at once and is set again from CopyData.
 */
#include "ui/hud/popups/InspirePanel.h"

#include "core/ExtensionUtil.h"
#include "events/CopyEvents.h"
#include "events/MainUIEvents.h"
#include "events/RPCEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(InspirePanel)

using GameData::global_params_helper;

namespace {
constexpr int32_t kGoldChoice = 0, kDiamondChoice = 1;
constexpr int32_t kGoldUsedUp = 33215, kDiamondsUsedUp = 33216;  // tips

// Until the server has told the counts, nothing is used up.
bool isGoldInspireUsedUp() {
  const auto bought = ofPlayer<CopyData>()->pbInspireInfosResp();
  // The limit itself counts as used up: with a limit of 5, a count of 4 leaves one purchase and a
  // count of 5 leaves none.
  return bought && int64_t(bought->gold_times) >= global_params_helper::GetGoldInSpireTimes();
}

bool isDiamondInspireUsedUp() {
  const auto bought = ofPlayer<CopyData>()->pbInspireInfosResp();
  return bought && int64_t(bought->diamond_times) >= global_params_helper::GetDiamondInSpireTimes();
}
}  // namespace

void InspirePanel::OnCreate() {
  constexpr int32_t kGoldCostText = 53035, kDiamondCostText = 53037;
  goldCost_->text(ExtensionUtil::ToLanguage(kGoldCostText, global_params_helper::GetGoldInSpireCost()));
  diamondCost_->text(ExtensionUtil::ToLanguage(kDiamondCostText, global_params_helper::GetDiamondInSpireCost()));
  currencies_->SelectIndex(kGoldChoice);
  // Choosing a currency by hand shows that the player has noticed the change, so it ends the rest
  // of the button.
  for (const auto& currency : currencies_->GetToggleList()) currency->react(reactionOf(&*buy_, &KButton::endRest));
  // The tip names the other currency, not the selected one. The button rests only after the choice
  // has moved away from a used-up currency, so with diamonds now selected it is the gold that ran
  // out.
  whileResting(*buy_,
               [this] { SystemInfoManager::Instance()->Show(paysWithDiamonds_ ? kGoldUsedUp : kDiamondsUsedUp); });
  // Must be read before the first RefreshAutoInspire, which overwrites the switch and falls back
  // on this value while the state is unknown.
  isAutomaticAtFirst_ = automatic_->on();
}

void InspirePanel::OnEnable() {
  listen(MainUIEvents::REFRESH_INSPIRE, &InspirePanel::ChangeSelectMode);
  listen(CopyEvents::REFRESH_AUTO_INSPIRE, &InspirePanel::RefreshAutoInspire);
  // The switch has already flipped when its request is sent, so a refusal must bring it back to
  // the state that CopyData holds.
  listen(RPCEvents::Refused, &InspirePanel::RefreshAutoInspire);
  // Clears a rest that may be left from the last time the panel was open.
  buy_->endRest();
}

void InspirePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  SelectDefaultMode();
  RefreshAutoInspire();
  BasePanel::SetData(data);
}

void InspirePanel::SelectDefaultMode() {
  SCRIPTED(SelectDefaultMode);
  // Looks at gold alone, so diamonds are selected even when both are used up. The click is then
  // answered by refusal().
  paysWithDiamonds_ = isGoldInspireUsedUp();
  currencies_->SelectIndex(paysWithDiamonds_ ? kDiamondChoice : kGoldChoice);
}

// The player's choice stays, unless just one currency is left. Then the button rests, and says what is used up.
void InspirePanel::ChangeSelectMode() {
  SCRIPTED(ChangeSelectMode);
  // Equal means that both are left or both are gone, and the choice stays. If they differ, the
  // default is the one that is left: gold used up gives diamonds, and otherwise gold is still
  // open.
  if (isGoldInspireUsedUp() == isDiamondInspireUsedUp()) return;
  const bool paidWithDiamonds = paysWithDiamonds_;
  SelectDefaultMode();
  // The button rests only if the choice really moved, so a player who already pays with the
  // remaining currency isn't interrupted.
  if (paysWithDiamonds_ != paidWithDiamonds) restUntilNoticed(*buy_);
}

void InspirePanel::OnSelectedChanged(KToggleGroup* group, int32_t index) {
  SCRIPTED(OnSelectedChanged, group, index);
  paysWithDiamonds_ = index == kDiamondChoice;
}

void InspirePanel::RefreshAutoInspire() {
  SCRIPTED(RefreshAutoInspire);
  constexpr int32_t kUnknown = -1, kOn = 1;
  const int32_t state = ofPlayer<CopyData>()->is_auto_inspire();
  automatic_->on(state == kUnknown ? isAutomaticAtFirst_ : state == kOn);
}

void InspirePanel::OnAutoInspireChange(KToggle* toggle, bool value) {
  SCRIPTED(OnAutoInspireChange, toggle, value);
  MissionManager::Instance()->RequestAutoInspire(value ? 1 : 0);
}

void InspirePanel::OnSureBtnClick() {
  SCRIPTED(OnSureBtnClick);
  constexpr int32_t kForGold = 1, kForDiamonds = 2;
  if (const auto tip = refusal()) return SystemInfoManager::Instance()->Show(*tip);
  MissionManager::Instance()->MissionBuyInspire(paysWithDiamonds_ ? kForDiamonds : kForGold);
}

std::optional<int32_t> InspirePanel::refusal() const {
  constexpr int32_t kAllUsedUp = 33217, kLacksGold = 32005, kLacksDiamonds = 32006;
  const PlayerAvatar& player = *PlayerAvatar::Player();
  // Comes first, because the branches below would name just the selected currency.
  if (isGoldInspireUsedUp() && isDiamondInspireUsedUp()) return kAllUsedUp;
  if (paysWithDiamonds_) {
    if (isDiamondInspireUsedUp()) return kDiamondsUsedUp;
    // Both kinds of diamonds count together: 30 of one and 20 of the other cover a cost of 50. The
    // sum is made in 64 bits, so two large balances can't overflow.
    if (int64_t(player.money_diamond()) + player.money_bind_diamond < global_params_helper::GetDiamondInSpireCost())
      return kLacksDiamonds;
  } else {
    if (isGoldInspireUsedUp()) return kGoldUsedUp;
    if (player.money_gold < global_params_helper::GetGoldInSpireCost()) return kLacksGold;
  }

  return {};
}

}  // namespace ModuleMainUI
