/*
 * Puts a question before the spending of diamonds. Confirming runs the caller's callback, while
 * the cancel button leads to the VIP function instead of merely closing the box.
 */
#include "tables/shop/mall_helper.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "storage/remembered/LocalName.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"

namespace GameData {

void mall_helper::CheckCostDiamondBox(const Callback<void()>& confirmCallback) {
  SCRIPTED_STATIC(mall_helper, CheckCostDiamondBox, confirmCallback);
  constexpr int32_t kNoticeText = 61, kQuestionText = 12155, kBuyAnywayText = 12157, kVipRightsText = 12156;
  constexpr TodayMark kSilent{LocalName::CostDiamondTip};
  // In these two cases nothing is asked and the callback runs straight away, so callers must not
  // count on a pause for an answer.
  if (Global::isDevado || GameOfTheSeasonManager::IsInSeason()) return confirmCallback.callIfAlive();
  // Looked up before asking, since the panel can be named only if it is registered; otherwise 0 is
  // passed.
  const bool scriptsHaveBox = PanelManager::Instance()->IsRegistered(PanelName::VipGuild);
  askUnlessSilent(kSilent,
                  {.title = kNoticeText,
                   .text = kQuestionText,
                   .sure = kBuyAnywayText,
                   .onSure = confirmCallback,
                   .cancel = kVipRightsText,
                   .onCancel = [] { navigate(FunctionIdEnum::Vip); },
                   .panel = scriptsHaveBox ? PanelName::VipGuild : 0},
                  TickCounts::WhenAnswered);
}

}  // namespace GameData
