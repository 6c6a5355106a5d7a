/*
 * Shows the one space-time dungeon that fits the player's level, next to the token for another
 * entry. Opening the panel or using an item asks the server for the state of this chapter type,
 * and the answer redraws both halves. In between, a new level redraws only the dungeon and a
 * change of his things only the token. Sweeping and starting are left to the details view.
 */
#include "features/dungeon/hall/SpaceTimeCopyPanel.h"

#include "core/ExtensionUtil.h"
#include "events/BagEvents.h"
#include "events/CopyEvents.h"
#include "features/dungeon/hall/dungeonsOnOffer.h"
#include "features/dungeon/MissionManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/instance/ChapterType.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleCopy {

using GameData::ChapterType;

DESCRIBE(SpaceTimeCopyPanel)

void SpaceTimeCopyPanel::OnCreate() {
  token_->Context = PanelName::SpaceTimeCopy;
  tokenId_ = GameData::global_params_helper::GetSpaceTimeItemId();
}

void SpaceTimeCopyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Listening starts before SetData sends the request.
  listen(CopyEvents::ACTION_CLIENT_GET_MISSION_TYPE_INFOS, &SpaceTimeCopyPanel::OnGetMissionTypeInfos);
  listen(BagEvents::UseItem, &SpaceTimeCopyPanel::OnUseItem);
  keepCurrent(this, {kHisThings}, &SpaceTimeCopyPanel::showToken);
  keepCurrent(this, {"level"}, &SpaceTimeCopyPanel::showDungeon);
  SetData(data);
  BasePanel::OnShow(data);
}

void SpaceTimeCopyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Hides what the former character saw until the answer for the new one is there.
  if (character_.hasChanged()) details_->Data(nullptr);
  bringHost(data, HallFunction::kHall);
  MissionManager::Instance()->MissionInfosReq(ChapterType::NineGhost);
  BasePanel::SetData(data);
}

void SpaceTimeCopyPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  HostedPage::EnableCanvas();
  keepHost(HallFunction::kHall, HallFunction::kSpaceTime);
}

void SpaceTimeCopyPanel::OnGetMissionTypeInfos() {
  SCRIPTED(OnGetMissionTypeInfos);
  if (!wasLastToldOf(ChapterType::NineGhost)) return;
  showDungeon();
  showToken();
}

void SpaceTimeCopyPanel::showDungeon() {
  const auto dungeons = dungeonsOnOffer(ChapterType::NineGhost);
  details_.show(!dungeons.empty());
  // If several level bands overlap, the first dungeon wins.
  if (!dungeons.empty()) details_->Data(dungeons[0]);
}

void SpaceTimeCopyPanel::OnUseItem() {
  SCRIPTED(OnUseItem);
  // The event doesn't tell which item was used, so the state is asked for after each use. The
  // token is redrawn at once, without waiting for the answer.
  MissionManager::Instance()->MissionInfosReq(ChapterType::NineGhost);
  showToken();
}

Ref<BaseItemInfo> SpaceTimeCopyPanel::ownedToken() const {
  return BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoByItemId(tokenId_);
}

void SpaceTimeCopyPanel::showToken() {
  Ref<BaseItemInfo> stack = ownedToken();
  // Without a stack an item made on the spot fills the slot, so the player still sees what he
  // needs, and its count keeps the button unusable.
  if (!stack) stack = ItemInfoCreator::CreateItemInfo(tokenId_, 0);
  if (!stack) return;
  token_->SetItemDataWithBaseItemInfo(stack);
  setUsable(*use_, stack->StackCount() > 0);
}

void SpaceTimeCopyPanel::OnClickUse() {
  SCRIPTED(OnClickUse);
  // Looked up again at the tap, as the stack shown may be used up by now.
  if (const auto stack = ownedToken()) ExtensionUtil::Show(PanelName::ItemUse, stack);
}

void SpaceTimeCopyPanel::OnClickRule() {
  SCRIPTED(OnClickRule);
  constexpr int32_t kRulesText = 51132;
  showRules(&rule_.node(), ExtensionUtil::ToLanguage(kRulesText), TipsDirection::BottomLeft);
}

}  // namespace ModuleCopy
