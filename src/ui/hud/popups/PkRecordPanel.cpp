/*
 * Shows kill records as lines of chat text and keeps the reader's place when new ones arrive.
 * SetData empties the list, so the RefreshData that follows makes a first fill. Later events
 * refill the list and move its content by the height of the rows added on top. Each row owns one
 * text block and destroys it before it builds the next.
 */
#include "ui/hud/popups/PkRecordPanel.h"

#include "engine/Rectangle.h"
#include "events/CopyEvents.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/system/system_info_helper.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"

namespace ModuleMainUI {

DESCRIBE(PkRecordItem, PkRecordPanel)

void PkRecordItem::Refresh() {
  constexpr int32_t kPlayerLink = 8;
  // Comes before the check for a record, so that a row without one doesn't go on showing its old
  // line.
  DestroyTextBlock();
  if (!record()) return;
  const KillRecordData& kill = *record();
  const int32_t linkColour = GameData::system_info_helper::GetSuperLinkColor(kill.systemInfoId);
  const std::vector<std::string> link{toText(kill.dbid), kill.player_name, toText(linkColour)};
  CreateTextBlock(SystemInfoManager::Instance()->BuildPbChatInfoByLinkType(kill.systemInfoId, kPlayerLink,
                                                                           {kill.time, kill.copy_name, link}));
}

Ref<ChatTextBlock> PkRecordItem::CreateTextBlock(const Ref<PbChatInfoResp>& chatInfo) {
  SCRIPTED(CreateTextBlock, chatInfo);
  line_ = ChatTextBlock::CreateBlock(chatInfo, TEXT_MAX_WIDTH, TEXT_COLOR, false, 1, TextAlignment::MiddleLeft);
  eng::Node& shown = *line_->DisplayObject;
  shown.parent(&node(), false);
  // Scale and position are relative to the parent, so they are set after the block hangs under the
  // row.
  shown.localScale(Vec3::one);
  shown.localPos({10, -20, 0});
  return line_;
}

void PkRecordItem::DestroyTextBlock() {
  SCRIPTED(DestroyTextBlock);
  if (line_ && line_->DisplayObject) eng::destroy(line_->DisplayObject.get());
  line_ = nullptr;
}

void PkRecordPanel::OnEnable() { listen(CopyEvents::REFRESH_PK_RECORD_LIST, &PkRecordPanel::RefreshData); }

void PkRecordPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  records_->RemoveAll();
  RefreshData();
  BasePanel::SetData(data);
}

// He reads on where he is: what is new comes above that, unless he looks at the newest.
void PkRecordPanel::RefreshData() {
  SCRIPTED(RefreshData);
  constexpr int32_t kRowsInAFrame = 10;
  constexpr float kAtTop = 1;  // pixels; a list that was pulled back to its top rests a fraction beside it
  const auto& records = ofPlayer<CopyData>()->showKillRecordDataList;
  if (records_->Count() == 0) return records_->Fill<PkRecordItem>(records, kRowsInAFrame);
  // Must be found before the refill gives the first row another record. Its index in the new list
  // is the number of rows added above: index 2 means two new records. If it has dropped out, the
  // search ends at the end and all rows count as new.
  const auto newestBefore = std::ranges::find(records, records_->Item(0)->Data().to<Ref<KillRecordData>>());
  records_->Refill<PkRecordItem>(records);
  eng::Rectangle& content = *records_.node().rect();
  const float down = content.at().y, rowHeight = records_->ItemSize().y + float(records_->TopToDownGap());
  // Rows of 40 pixels with a gap of 5 and two new records move the content by 90. At the top
  // nothing is moved, so the newest records come into view.
  if (down > kAtTop) content.at({content.at().x, down + rowHeight * float(newestBefore - records.begin())});
}

}  // namespace ModuleMainUI
