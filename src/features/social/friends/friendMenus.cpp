/*
 * Builds the position data for a player's menu and runs the menu about one friend, along with the
 * rows from which a gift's receiver is chosen. The menu and the rows find the friend by dbid in
 * FriendData's myFriendDict. SetData has to come before the menu's buttons are of use, since they
 * work on the record it stores. Deleting and blocking both go through ask, which acts only after
 * the player has confirmed.
 */
#include "features/social/friends/friendMenus.h"

#include "core/ExtensionUtil.h"
#include "engine/Rectangle.h"
#include "features/functions/function_helper.h"
#include "features/social/FriendManager.h"
#include "kernel/Method.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

DESCRIBE(FriendPopupParam, FriendUtils)

Ref<FriendPopupParam> FriendUtils::CreateChatPlayerPopupInfo(const Ref<PbChatInfoResp>& chatInfo,
                                                             eng::Node* iconBgImgGo, eng::Node* listMaskGo) {
  SCRIPTED_STATIC(FriendUtils, CreateChatPlayerPopupInfo, chatInfo, iconBgImgGo, listMaskGo);
  // Corners are counted from the bottom left: 0 is bottom left, 2 top right and 3 bottom right.
  // The depth is dropped.
  const auto cornerOf = [](eng::Node* node, size_t corner) {
    const Vec3 point = node->makeRect().worldCorners()[corner];
    return Vec2(point.x, point.y);
  };
  const auto menu = make<FriendPopupParam>();
  menu->playerDbid = chatInfo->send_dbid;
  menu->playerName = chatInfo->send_name.str();
  menu->targetTopRightPos = cornerOf(iconBgImgGo, 2);
  menu->targetBottomRightPos = cornerOf(iconBgImgGo, 3);
  menu->maskBottomLeftPos = cornerOf(listMaskGo, 0);
  return menu;
}

namespace ModuleSocial {

DESCRIBE(FriendPopUpView, DropDownFriendItem, FriendHeadPopUpView, MyFriendItem, FriendListGMItem)

// ---- the menu

void FriendPopUpView::SetData(uint64_t dbid) {
  SCRIPTED(SetData, dbid);
  // Someone who is not among the friends leaves no record here, and ask then does nothing.
  _avatarData = ofPlayer<FriendData>()->myFriendDict->entries.get(dbid);
}

void FriendPopUpView::UpdatePos(float posY) {
  SCRIPTED(UpdatePos, posY);
  const Vec3 place = node().localPos();
  node().localPos({place.x, posY, place.z});
}

void FriendPopUpView::HideView() {
  SCRIPTED(HideView);
  Visible(false);
}

void FriendPopUpView::giveGift() {
  using GameData::function_helper;
  constexpr int32_t kGiftsFunction = 19;
  // Only a result of 0 opens the panel.
  if (function_helper::CheckFunctionLimit(function_helper::GetFunction(kGiftsFunction), true) == 0)
    ExtensionUtil::Show(PanelName::Gif, _avatarData);
}

// onSure is a plain function pointer, so the lambdas given to it can't capture anything; that is
// why the dbid is handed to them as an argument.
void FriendPopUpView::ask(int32_t question, void (*onSure)(uint64_t dbid)) {
  constexpr int32_t kTitle = 8034;
  if (!_avatarData) return;
  // The answer comes later, when the menu may be gone or show someone else. So the dbid is copied
  // now, and the menu is held by a handle that is tested before use.
  const auto act = [onSure, dbid = _avatarData->dbid, menu = Handle<FriendPopUpView>(this)] {
    onSure(dbid);
    if (menu) menu->HideView();
  };
  ::ask({.title = kTitle, .text = ExtensionUtil::ToLanguage(question, _avatarData->name.str()), .onSure = act});
}

void FriendPopUpView::deleteFriend() {
  constexpr int32_t kDelete = 8035;
  ask(kDelete, [](uint64_t dbid) { FriendManager::Instance()->DeleteFriend(dbid); });
}

void FriendPopUpView::block() {
  constexpr int32_t kBlock = 8038;
  ask(kBlock, [](uint64_t dbid) { FriendManager::Instance()->AddBlack(dbid); });
}

// ---- the receiver of a gift

void DropDownFriendItem::RefreshData() {
  SCRIPTED(RefreshData);
  // The row's record is only a dbid. If that friend has gone from the list meanwhile, the row
  // keeps its former text and mark.
  const auto player = ofPlayer<FriendData>()->myFriendDict->entries.get(record());
  if (!player) return;
  _itemName->text(player->name.str());
  _checkmark.show(false);
}

void DropDownFriendItem::Show() {
  SCRIPTED(Show);
  RefreshData();
}

}  // namespace ModuleSocial
