#include "features/social/service/CustomerServiceContentView.h"

#include "core/public_config.h"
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
}

void CustomerServiceContentView::SetInfo(const Ref<PbGskfData>& gskfData) {
  SCRIPTED(SetInfo, gskfData);
  _gskfData = gskfData;
  _csNameTxt->text(TessikProtoUtils::ParseByteArrToString(gskfData->name));
  _chatBtnTip.show(ofPlayer<ChatData>()->ChatGskfData->HasGskfChatNewMsg(gskfData->uid));
  RefreshGskfIcon();
}

void CustomerServiceContentView::OnGskfResp() {
  SCRIPTED(OnGskfResp);
  RefreshGskfIcon();
}

void CustomerServiceContentView::RefreshGskfIcon() {
  SCRIPTED(RefreshGskfIcon);
  const CustomerServiceData& agent = *ofPlayer<CustomerServiceData>();
  if (agent.GetGskfData()) _icon->SetIcon(CustomerServiceData::GSKF_ICON, !agent.isOnlineGskf());
}

void CustomerServiceContentView::OnClickChatBtn() {
  SCRIPTED(OnClickChatBtn);
  if (_gskfData)
    EventDispatcher::TriggerEvent(FriendEvent::OPEN_FRIEND_CHAT, _gskfData->uid, _csNameTxt->text(),
                                  public_config::CHANNEL_ID_GSKF);
}

}  // namespace ModuleSocial
