#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "storage/remembered/LocalName.h"
#include "tables/shop/mall_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/UIManager.h"

namespace GameData {

void mall_helper::CheckCostDiamondBox(const Callback<void()>& confirmCallback) {
  SCRIPTED_STATIC(mall_helper, CheckCostDiamondBox, confirmCallback);
  constexpr int32_t kNoticeText = 61, kQuestionText = 12155, kBuyAnywayText = 12157, kVipRightsText = 12156;
  constexpr TodayMark kSilent{LocalName::CostDiamondTip};
  if (Global::isDevado || kSilent.isSet() || GameOfTheSeasonManager::IsInSeason())
    return confirmCallback.callIfAlive();

  const auto box = make<MessageBoxData>();
  box->title = ExtensionUtil::ToLanguage(kNoticeText);
  box->content = ExtensionUtil::ToLanguage(kQuestionText);
  box->confirmLabel = ExtensionUtil::ToLanguage(kBuyAnywayText);
  box->confirmAction = confirmCallback;
  box->cancelLabel = ExtensionUtil::ToLanguage(kVipRightsText);
  box->cancelAction = [] {
    navigate(FunctionIdEnum::Vip);
    MessageBox::CloseMessageBox();
  };
  box->isModal = true;
  offerSilence(kSilent, *box, TickCounts::WhenAnswered);
  const bool scriptsHaveBox = PanelManager::Instance()->IsRegistered(PanelName::VipGuild);
  UIManager::Instance()->ShowPanel(scriptsHaveBox ? PanelName::VipGuild : PanelName::MessageBox, box);
}

}  // namespace GameData
