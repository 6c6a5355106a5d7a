#pragma once
#include "features/chat/ChatTextBlock.h"
#include "features/dungeon/CopyData.h"
#include "ui/dialogs/CommonPanel.h"

namespace ModuleMainUI {

// One kill or death, worded like a system message of the chat. The other player's name is a link.
class PkRecordItem : public ItemOf<Ref<KillRecordData>> {
  CLASS(PkRecordItem, KListItemBase);
  STATIC_FIELD(float, TEXT_MAX_WIDTH, 520);
  STATIC_FIELD(Color, TEXT_COLOR, Color(214 / 255.f, 188 / 255.f, 147 / 255.f, 1));
  void Refresh() override;
  Ref<ChatTextBlock> CreateTextBlock(const Ref<PbChatInfoResp>& chatInfo);
  void DestroyTextBlock();

 private:
  Ref<ChatTextBlock> line_;
};

// Whom the player has killed of late, and who has killed him: the newest first.
class PkRecordPanel : public ModuleCommonUI::CommonPanel {
  CLASS(PkRecordPanel, ModuleCommonUI::CommonPanel);
  void OnEnable() override;
  void SetData(const Value& data) override;
  void RefreshData();

 private:
  Child<eng::Node> body_{this, "Container_middleCenter"};
  Caption title_{body_, "Container_title/Label_txtTitle", 2969};
  Child<KButton> close_{body_, "Button_close", &BasePanel::ClosePanel};
  Child<KList> records_{body_, "ScrollView_zhanlibang/mask/content", {.columns = 1, .gapBelow = 5}};
};

}  // namespace ModuleMainUI
