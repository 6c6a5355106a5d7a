/*
 * Shows one history entry as a chat text block under the row's own node.
 */
#include "features/guild/guildRecords.h"

#include "kernel/Method.h"
#include "ui/tips/SystemInfoManager.h"

namespace ModuleGuild {

DESCRIBE(RecordLine)

void RecordLine::clear() {
  if (line_) eng::destroyNow(line_->DisplayObject.get());
  line_ = nullptr;
}

// Overwrites line_ without destroying the old block, so a row that is filled again must call
// clear() first.
void RecordLine::show(int32_t systemInfoId, const std::vector<Value>& arguments) {
  constexpr float kWidth = 600;
  constexpr Color kColor{214 / 255.f, 188 / 255.f, 147 / 255.f, 1};
  const auto message = SystemInfoManager::Instance()->BuildPbChatInfo(systemInfoId, arguments);
  line_ = ChatTextBlock::CreateBlock(message, kWidth, kColor, false, 1, TextAlignment::MiddleLeft);
  eng::Node& text = *line_->DisplayObject;
  text.parent(&node(), false);
  text.localScale(Vec3::one);
  text.localPos({});
}

}  // namespace ModuleGuild
