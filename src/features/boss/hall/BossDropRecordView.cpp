/*
 * Shows who received what from bosses, as two lists of chat-like lines. Enabling the view
 * subscribes to the answer and then requests it. The answer carries both lists, and one shared
 * fill sorts each with the newest first, words every drop and packs it as a chat message. The line
 * item turns that message into a text block, which it creates and destroys itself.
 */
#include "features/boss/hall/BossDropRecordView.h"

#include "core/time/TessikTimeUtil.h"
#include "events/BossEvent.h"
#include "features/character/playerNames.h"
#include "features/chat/ChatData.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "ui/tips/SystemInfoUtil.h"

namespace ModuleBoss {

DESCRIBE(BossDropRecordItem, BossDropRecordView)

// ---- a line

void BossDropRecordItem::InitBlock() {
  SCRIPTED(InitBlock);
  // An item can be refreshed again with another record; without this the former text would remain
  // beneath the new one. It comes before the null check, so an item without a record ends up
  // blank.
  DestroyTextBlock();
  if (!record()) return;
  block = ChatTextBlock::CreateBlock(record(), MAX_WIDTH, TEXT_COLOR, false, 1, TextAlignment::MiddleLeft);
  eng::Node& text = *block->DisplayObject;
  text.parent(&*line_, false);
  // Scale and position are relative to the parent, so they are set after it.
  text.localScale(Vec3::one);
  text.localPos({10, -20, 0});
  RecalculateSize();  // long lines wrap
}

void BossDropRecordItem::DestroyTextBlock() {
  SCRIPTED(DestroyTextBlock);
  // The displayed node is a scene object in its own right, so dropping the block alone would not
  // remove it. A second call finds block null and does nothing.
  if (block && block->DisplayObject) eng::destroy(block->DisplayObject.get());
  block = nullptr;
}

// ---- both lists

std::string BossDropRecordView::ConvertContent(const std::vector<Value>& param) {
  SCRIPTED(ConvertContent, param);
  constexpr int32_t kDropText = 50001;
  const auto links = make<List<Ref<ChatLinkBaseWrapper>>>();
  // Collects the links while it words the text, so it must run before their number is asked. A
  // text without links is returned as it is.
  const std::string content = SystemInfoUtil::GenerateContentWithChatLinkWrapper(kDropText, links, param);
  return links->size() > 0 ? ChatData::CreateLinkMsg(content, links, true) : content;
}

static Ref<PbChatInfoResp> messageOf(uint64_t time, const std::string& content) {
  constexpr int32_t kNoChannel = 999, kText = 1;
  const auto message = make<PbChatInfoResp>();
  message->channel_id = kNoChannel;
  message->msg_type = kText;
  message->seq_id = ChatData::CreateChatId();  // its links are found by it
  message->msg = TessikTimeUtil::ToLocalTime(int64_t(time), "MM-dd hh:mm:ss") + content;
  return message;
}

// Takes the drops by value, so sorting them leaves the response untouched for its other readers.
void BossDropRecordView::fill(KList& list, std::vector<Ref<PbBossDropInfo>> drops, int32_t rowsInAFrame) {
  // Newest first; drops of the same time keep the order they came in. Times 5, 9, 5 become 9, 5,
  // 5, with the earlier 5 still ahead of the later.
  std::ranges::stable_sort(drops, std::greater<>(), [](const auto& drop) { return drop->time; });
  std::vector<Ref<PbChatInfoResp>> messages;
  for (const auto& drop : drops)
    messages.push_back(
        messageOf(drop->time, ConvertContent({plainName(drop->name), drop->inst_id, drop->monster_id, drop->item_id})));
  list.Fill<BossDropRecordItem>(messages, rowsInAFrame);
}

void BossDropRecordView::OnCreate() {
  for (const auto* list : {&usual_, &rare_}) {
    (*list)->SetColumns(1);
    (*list)->SetGap(5, 0);
  }
}

void BossDropRecordView::OnEnable() {
  // Listening starts before the request goes out, so the answer cannot arrive unheard.
  listen(BossEvent::BossEvent_UpdateDropRec, &BossDropRecordView::RefreshList);
  MissionManager::Instance()->RequestDropRecordInfo();
}

void BossDropRecordView::RefreshList(const Ref<PbBossDropsResp>& resp) {
  SCRIPTED(RefreshList, resp);
  RefreshCommonList(resp);
  RefreshRareList(resp);
}

void BossDropRecordView::RefreshCommonList(const Ref<PbBossDropsResp>& resp) {
  SCRIPTED(RefreshCommonList, resp);
  fill(*usual_, resp->all_drops, 10);
}

void BossDropRecordView::RefreshRareList(const Ref<PbBossDropsResp>& resp) {
  SCRIPTED(RefreshRareList, resp);
  fill(*rare_, resp->all_rare_drops, 5);
}

}  // namespace ModuleBoss
