#include "tables/shop/mall_helper.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/TessikTimeUtil.h"
#include "kernel/Method.h"
#include "storage/LocalCacheHelper.h"
#include "storage/LocalName.h"
#include "tables/function/function_helper.h"
#include "tables/function/FunctionIdEnum.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/UIManager.h"

namespace GameData {

namespace {
// The question before diamonds are spent. The actions of its box keep it alive.
struct DiamondQuestion : Object {
  std::string curTimeStr;  // the day on which it was asked
  bool isOnCheckBox = false;
  Callback<void()> confirmCallback;

  bool isSilenced() const {
    const auto days = LocalCache::Read<List<std::string>>(LocalName::CostDiamondTip);
    return days && days->size() > 0 && (*days)[0] == curTimeStr;
  }
  void silenceIfTicked() const {
    if (isOnCheckBox) LocalCache::Write(LocalName::CostDiamondTip, make<List<std::string>>(std::vector{curTimeStr}), 0);
  }
  void confirm() const {
    silenceIfTicked();
    if (confirmCallback) confirmCallback();
  }
  void cancel() const {
    silenceIfTicked();
    navigate(FunctionIdEnum::Vip);
    MessageBox::CloseMessageBox();
  }
};

Ref<MessageBoxData> boxFor(const Ref<DiamondQuestion>& question) {
  const auto box = make<MessageBoxData>();
  box->title = ExtensionUtil::ToLanguage(61);
  box->content = ExtensionUtil::ToLanguage(12155);
  box->confirmLabel = ExtensionUtil::ToLanguage(12157);
  box->confirmAction = [question] { question->confirm(); };
  box->cancelLabel = ExtensionUtil::ToLanguage(12156);
  box->cancelAction = [question] { question->cancel(); };
  box->showCheckBox = true;
  box->checkBoxLabel = ExtensionUtil::ToLanguage(25665);
  box->checkBoxAction = [question](bool isOn) { question->isOnCheckBox = isOn; };
  box->isModal = true;
  return box;
}
}  // namespace

void mall_helper::CheckCostDiamondBox(const Callback<void()>& confirmCallback) {
  SCRIPTED_STATIC(mall_helper, CheckCostDiamondBox, confirmCallback);
  const Date today = TessikTimeUtil::GetServerDateTime();
  const auto question = make<DiamondQuestion>();
  question->curTimeStr = fmt("{0}{1}{2}", today.year(), today.month(), today.day());  // as stored files have it
  question->confirmCallback = confirmCallback;
  if (Global::isDevado || question->isSilenced() || GameOfTheSeasonManager::IsInSeason()) return question->confirm();

  const bool scriptsHaveBox = PanelManager::Instance()->IsRegistered(PanelName::VipGuild);
  UIManager::Instance()->ShowPanel(scriptsHaveBox ? PanelName::VipGuild : PanelName::MessageBox, boxFor(question));
}

}  // namespace GameData
