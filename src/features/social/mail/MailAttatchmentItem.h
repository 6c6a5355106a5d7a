#pragma once
#include "ui/kit/kit.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleSocial {

// The cell of something that hangs on a mail.
class MailAttatchmentItem : public ItemGrid {
  CLASS(MailAttatchmentItem, ItemGrid);
  void SetItem(int32_t item_id, int64_t num, int32_t isBind);
};

}  // namespace ModuleSocial
