/*
 * Fills one of two boss tips from the object the panel was opened with, and on closing may follow
 * it with a single explanation. OnShow hands its data to SetData, and CloseTip asks
 * CheckShowBossCareTip whether that explanation is due.
 */
#include "ui/hud/notices/QuickItemPanel.h"

#include "core/ExtensionUtil.h"
#include "features/boss/BossDataManager.h"
#include "kernel/Method.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/system/ParamCells.h"
#include "ui/dialogs/questions.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(QuickItemPanel)

void QuickItemPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void QuickItemPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (const Ref<BossQuickTipWrapper> tip = cast<BossQuickTipWrapper>(data.object())) {
    const bool isBack = tip->fresh_type == 1;
    back_.show(isBack);
    attacked_.show(!isBack);
    // Data of another type skips this block, so both tips stay as they were.
    if (isBack)
      back_->SetData(tip);
    else
      attacked_->SetData(tip);
  }
  BasePanel::SetData(data);
}

// A beginner who has never chosen his bosses is told once that he can.
void QuickItemPanel::CloseTip() {
  SCRIPTED(CloseTip);
  constexpr int32_t kExplanationText = 17799;
  ClosePanel();
  if (!CheckShowBossCareTip() || PlayerAvatar::Player()->level() > GameData::ParamCells::number(1193)) return;
  // The exchange sets the flag while reading it, so later closings stop here.
  if (std::exchange(ofPlayer<BossDataManager>()->haveShowCareWarning, true)) return;
  askIfSure({.text = kExplanationText, .onCancel = nullptr});
}

bool QuickItemPanel::CheckShowBossCareTip() const {
  SCRIPTED(CheckShowBossCareTip);
  const auto followed = ofPlayer<BossDataManager>()->BossCareList;
  const auto first = GameData::world_boss_helper::InitCareList();
  // Additions don't matter: with first {1, 2}, followed {1, 2, 5} passes and {1} fails. An empty
  // first list passes.
  return std::ranges::all_of(*first, [&](int32_t boss) { return ExtensionUtil::Contains(followed, boss); });
}

}  // namespace ModuleMainUI
