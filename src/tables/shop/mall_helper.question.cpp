#include "tables/shop/mall_helper.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "kernel/Method.h"
#include "storage/LocalName.h"
#include "tables/function/function_helper.h"
#include "tables/function/FunctionIdEnum.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/UIManager.h"

namespace GameData {

void mall_helper::CheckCostDiamondBox(const Callback<void()>& confirmCallback) {
  SCRIPTED_STATIC(mall_helper, CheckCostDiamondBox, confirmCallback);
  constexpr TodayMark kSilent{LocalName::CostDiamondTip};
  if (Global::isDevado || kSilent.isSet() || GameOfTheSeasonManager::IsInSeason())
    return confirmCallback.callIfAlive();

  const auto box = make<MessageBoxData>();
  box->title = ExtensionUtil::ToLanguage(61);
  box->content = ExtensionUtil::ToLanguage(12155);
  box->confirmLabel = ExtensionUtil::ToLanguage(12157);
  box->confirmAction = confirmCallback;
  box->cancelLabel = ExtensionUtil::ToLanguage(12156);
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
