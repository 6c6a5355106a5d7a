/*
 * Shows an attachment in an item cell by packing id, count and binding into a temporary PbItem, so
 * that the usual item creator and ItemGrid do the rest.
 */
#include "features/social/mail/MailAttatchmentItem.h"

#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "protocol/items.h"

namespace ModuleSocial {

DESCRIBE(MailAttatchmentItem)

void MailAttatchmentItem::SetItem(int32_t item_id, int64_t num, int32_t isBind) {
  SCRIPTED(SetItem, item_id, num, isBind);
  const auto item = make<PbItem>();
  item->item_id = uint32_t(item_id);
  item->item_cnt = uint64_t(num);
  item->is_bind = uint32_t(isBind);
  SetItemDataWithBaseItemInfo(ItemInfoCreator::CreateItemInfoByPbItem(item));
}

}  // namespace ModuleSocial
