/*
 * Declares the card's widgets, found by their node names, and the handlers that events and the
 * chat button call.
 */
#pragma once
#include "protocol/mail.h"
#include "ui/kit/kit.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleSocial {

// The card of the player's agent at the customer service, above his friends.
class CustomerServiceContentView : public KContainer {
  CLASS(CustomerServiceContentView, KContainer);
  void OnEnable() override;
  void SetInfo(const Ref<PbGskfData>& gskfData);
  void OnGskfResp();
  void RefreshGskfIcon();
  void OnClickChatBtn();

 private:
  void onRead(int32_t channel);
  void showDot();

  Child<eng::Text> _csNameTxt{this, "Label_txtkefumingzi"};
  Child<KButton> _chatBtn{this, "Button_liaotian", &CustomerServiceContentView::OnClickChatBtn};
  // Has to stay below _chatBtn: members are initialised in the order of declaration, and this one
  // is built from the button.
  Child<eng::Image> _chatBtnTip{_chatBtn, "tishi"};
  View<IconContainer> _icon{this, "Container_touxiangkuang"};
  // Empty until the first SetInfo().
  Ref<PbGskfData> _gskfData;
};

}  // namespace ModuleSocial
