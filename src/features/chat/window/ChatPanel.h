#pragma once
#include "engine/ui/Tween.h"
#include "features/chat/window/ChatContentView.h"
#include "ui/panels/BasePanel.h"

namespace ModuleChat {

// Slides the chat window up from below the screen, and down again; then it closes.
class ChatPanelFadeIn : public KContainer {
  CLASS(ChatPanelFadeIn, KContainer);
  static Found<ChatPanelFadeIn> BeginShow(eng::Node* go);
  static Found<ChatPanelFadeIn> BeginHide(eng::Node* go);
  void FadeIn();
  void FadeOut();  // nothing happens while it comes in

 private:
  void onShown(eng::Tween*);
  bool _isFadingIn = false;
};

// The chat window. Its data may name a channel, or be a text or an item's link for the input bar.
class ChatPanel : public BasePanel {
  CLASS(ChatPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void CloseChatPanel();
  void OpenTranslateMask();
  void CloseTranslateMask();

 private:
  void closeFromBeside();

  View<KDummyButton> _btnMask{this, "ScaleImage_sharedZhezhao", &ChatPanel::closeFromBeside};
  View<ChatContentView> _chatContentView{this, "Container_liaotianfasong"};
  Child<eng::Node> _tanslateMask{this, "Container_zhengzaifany"};
  Caption translating_{_tanslateMask, "Label_txtzhengzaifanyii", 99095};
  Child<eng::Node> loudspeaker_{
      this, "Container_liaotianneirong/ScrollView_liebiao/mask/content/template/Container_shuohuaanniu"};
};

}  // namespace ModuleChat
