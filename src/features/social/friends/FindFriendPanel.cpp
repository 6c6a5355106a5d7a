/*
 * Lets the player look for people and ask them to become friends. Opening the panel asks
 * FriendManager for recommendations; the view shows these, or what a search has found, and each
 * row can send one person a request. Answers come back as events: two refill the list, and one
 * turns off the button of the person concerned.
 */
#include "features/social/friends/FindFriendPanel.h"

#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "core/time/TimerHeap.h"
#include "events/FriendEvent.h"
#include "features/functions/function_helper.h"
#include "features/social/FriendManager.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {

DESCRIBE(FindFriendItem, FindFriendView, FindFriendPanel)

// ---- a row

void FindFriendItem::OnEnable() {
  listen(FriendEvent::FREIND_UPDATE_MY_APPLICATION_STATE, &FindFriendItem::OnFriendStateResp);
}

void FindFriendItem::Refresh() {
  SCRIPTED(Refresh);
  if (!record()) return;
  person_.show(*record());
  // The row may have shown somebody else before, whose button OnFriendStateResp had turned off.
  SetButtonState(true);
}

void FindFriendItem::OnClickAddFriend() {
  SCRIPTED(OnClickAddFriend);
  constexpr int32_t kFriendFunction = 4, kTooYoung = 300593;
  if (!record()) return;
  const auto function = GameData::function_helper::GetFunction(kFriendFunction);
  // It is the other person's level that counts here. If the function opens at 20, somebody of
  // level 19 brings a tip with its name and no request, and one of level 20 is asked. If the
  // function isn't found, the level isn't checked.
  if (function && int32_t(record()->level) < GameData::function_helper::GetOpenLevel(function)) {
    const std::string name = ExtensionUtil::ToLanguage(function->name());
    return ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, ExtensionUtil::ToLanguage(kTooYoung, name), 0);
  }
  // The button stays usable until the event for this person arrives.
  FriendManager::Instance()->AddFriend(record()->dbid);
}

void FindFriendItem::OnFriendStateResp(uint64_t dbId) {
  SCRIPTED(OnFriendStateResp, dbId);
  // Every listening row hears the event, so each compares the id with that of its own person.
  if (record() && record()->dbid == dbId) SetButtonState(false);
}

void FindFriendItem::SetButtonState(bool flag) {
  SCRIPTED(SetButtonState, flag);
  setUsable(*_addFriendBtn, flag);
}

// ---- the search

void FindFriendView::OnCreate() {
  constexpr int32_t kInputColor = 51;
  _input->label()->color(ColorDefine::GetColorById(kInputColor));
  _input->onSelect.AddListener(bind(this, &FindFriendView::OnSelect));
  _input->onDeSelect.AddListener(bind(this, &FindFriendView::DeSelect));
  // Submitting from the keyboard obeys the same pause as the button; without this test it would
  // get round SetSearchCD.
  _input->onSubmit.AddListener([this](KInputField*) {
    if (_searchBtn->usable()) OnClickSearchBtn();
  });
}

void FindFriendView::OnEnable() {
  listen(FriendEvent::FRIEND_QUERY_COMMEND_LIST, &FindFriendView::OnFriendQueryCommendList);
  listen(FriendEvent::FRIEND_FIND, &FindFriendView::OnFriendFind);
  _input->text("");
  _defaultText.show(true);
  // Shows the recommendations already at hand; the event fills the list again when newer ones
  // come.
  OnFriendQueryCommendList();
}

void FindFriendView::OnClickSearchBtn() {
  SCRIPTED(OnClickSearchBtn);
  // An empty search asks for recommendations instead and starts no pause.
  if (_input->text().empty()) return FriendManager::Instance()->GetCommendList();
  FriendManager::Instance()->FindFriend(_input->text());
  SetSearchCD();
}

void FindFriendView::SetSearchCD() {
  SCRIPTED(SetSearchCD);
  constexpr uint32_t kPauseMs = 1500;
  _searchBtn->SetButtonDisable(false);
  // The timer may fire when the view is already gone. It therefore holds a handle to the button,
  // tests it first, and doesn't capture the view.
  TimerHeap::AddTimer(kPauseMs, 0, [button = Handle<KButton>(_searchBtn.get())] {
    if (button) button->SetButtonActive();
  });
}

void FindFriendView::OnClickShowOtherBtn() {
  SCRIPTED(OnClickShowOtherBtn);
  _input->text("");
  // Setting the text from code is no deselection by the user, so the hint is brought back here.
  _defaultText.show(true);
  FriendManager::Instance()->GetCommendList();
}

void FindFriendView::OnSelect(KInputField* input) {
  SCRIPTED(OnSelect, input);
  _defaultText.show(false);
}

void FindFriendView::DeSelect(KInputField* input) {
  SCRIPTED(DeSelect, input);
  // The hint returns only if nothing was typed; otherwise it would lie over the text.
  _defaultText.show(_input->text().empty());
}

void FindFriendView::OnFriendQueryCommendList() {
  SCRIPTED(OnFriendQueryCommendList);
  _list->Fill<FindFriendItem>(ofPlayer<FriendData>()->profilesOf(FriendListKind::Recommended));
}

void FindFriendView::OnFriendFind(const Ref<PbFriendQueryInfoList>& infoList) {
  SCRIPTED(OnFriendFind, infoList);
  // A search without a result falls back to the recommendations, so the list isn't left empty for
  // that reason.
  if (infoList->players.empty()) return OnFriendQueryCommendList();
  _list->Fill<FindFriendItem>(infoList->players);
}

// ---- the panel

void FindFriendPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Asks at each opening. The answer reaches the view through FRIEND_QUERY_COMMEND_LIST, and until
  // then it shows what FriendData holds.
  FriendManager::Instance()->GetCommendList();
  BasePanel::OnShow(data);
}

void FindFriendPanel::OnClickClose() {
  SCRIPTED(OnClickClose);
  ExtensionUtil::Close(PanelName::FindFriend);
}

}  // namespace ModuleSocial
