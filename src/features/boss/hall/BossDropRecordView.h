#pragma once
#include "features/chat/ChatTextBlock.h"
#include "protocol/bosses.h"
#include "ui/kit/kit.h"

namespace ModuleBoss {

// Who has got what from a boss, worded like a system message of the chat.
class BossDropRecordItem : public ItemOf<Ref<PbChatInfoResp>> {
  CLASS(BossDropRecordItem, KListItemBase);
  CONSTANT(int32_t, MAX_WIDTH, 700);
  STATIC_FIELD(Color, TEXT_COLOR, Color(0.8392157f, 0.7372549f, 0.5764706f, 1));
  FIELD(0, Ref<ChatTextBlock>, block);
  void OnCreate() override { sample_.show(false); }
  void Refresh() override { InitBlock(); }
  void InitBlock();
  void DestroyTextBlock();

 private:
  Child<eng::Node> line_{this, "Container_tiaozhanjilu"};
  Child<eng::Text> sample_{line_, "Label_txttiaozhanjilu"};
};

// What bosses have dropped on this server of late: the usual things, and the rare ones.
class BossDropRecordView : public KContainer {
  CLASS(BossDropRecordView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshList(const Ref<PbBossDropsResp>& resp);
  void RefreshCommonList(const Ref<PbBossDropsResp>& resp);
  void RefreshRareList(const Ref<PbBossDropsResp>& resp);
  // A line's text, from the player's name, the instance, the monster and the item.
  std::string ConvertContent(const std::vector<Value>& param);

 private:
  void fill(KList& list, std::vector<Ref<PbBossDropInfo>> drops, int32_t rowsInAFrame);
  Child<KList> usual_{this, "ScrollView_bossliebiao/mask/content"};
  Child<KList> rare_{this, "Container_zhenxidiaoluo/ScrollView_bossliebiao/mask/content"};
};

}  // namespace ModuleBoss
