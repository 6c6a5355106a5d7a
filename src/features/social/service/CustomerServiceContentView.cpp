/*
 * Fills the agent's card and keeps it current. SetInfo() stores the agent and draws everything;
 * after that, events redraw just the part they concern, the icon or the dot for new messages.
 * Whether the agent is online is read from CustomerServiceData and not from the stored _gskfData,
 * so that data has to be updated before the online and offline events are raised.
 */
#include "features/social/service/CustomerServiceContentView.h"

#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "events/CustomerServiceEvents.h"
#include "events/FriendEvent.h"
#include "features/chat/ChatData.h"
#include "features/social/service/CustomerServiceData.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {

DESCRIBE(CustomerServiceContentView)

void CustomerServiceContentView::OnEnable() {
  listen(CustomerServiceEvents::ACTION_GSKF_ONLINE_RESP, &CustomerServiceContentView::OnGskfResp);
  listen(CustomerServiceEvents::ACTION_GSKF_OFFLINE_RESP, &CustomerServiceContentView::OnGskfResp);
  listen(ChatEvents::READ_CHAT_NEW_MSG, &CustomerServiceContentView::onRead);
}

// Needs an agent, as gskfData is used without a test.
void CustomerServiceContentView::SetInfo(const Ref<PbGskfData>& gskfData) {
  SCRIPTED(SetInfo, gskfData);
  _gskfData = gskfData;
  _csNameTxt->text(TessikProtoUtils::ParseByteArrToString(gskfData->name));
  showDot();
  RefreshGskfIcon();
}

// From the main interface he comes to the chat with her above this list, which stays open.
void CustomerServiceContentView::onRead(int32_t channel) {
  // showDot() uses _gskfData unchecked, so an event that comes before SetInfo() has to be stopped
  // here.
  if (channel == public_config::CHANNEL_ID_GSKF && _gskfData) showDot();
}

void CustomerServiceContentView::showDot() {
  _chatBtnTip.show(ofPlayer<ChatData>()->ChatGskfData->HasGskfChatNewMsg(_gskfData->uid));
}

void CustomerServiceContentView::OnGskfResp() {
  SCRIPTED(OnGskfResp);
  RefreshGskfIcon();
}

void CustomerServiceContentView::RefreshGskfIcon() {
  SCRIPTED(RefreshGskfIcon);
  const CustomerServiceData& agent = *ofPlayer<CustomerServiceData>();
  // The second argument is true while the agent is offline. Without an agent in the data the icon
  // stays as it was.
  if (agent.GetGskfData()) _icon->SetIcon(CustomerServiceData::GSKF_ICON, !agent.isOnlineGskf());
}

void CustomerServiceContentView::OnClickChatBtn() {
  SCRIPTED(OnClickChatBtn);
  if (_gskfData)
    EventDispatcher::TriggerEvent(FriendEvent::OPEN_FRIEND_CHAT, _gskfData->uid, _csNameTxt->text(),
                                  public_config::CHANNEL_ID_GSKF);
}

}  // namespace ModuleSocial
