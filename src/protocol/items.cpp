/*
 * Lists the item messages, which guild, mail and market messages also embed.
 */
#include "protocol/items.h"

DESCRIBE(PblayGem, PBAttr, PbEnchant, PbCastSoul, PbItem, PbCellItem, PbPkgData, PbCellOption, PbItemNotice,
         PbSimpleItem, PbSimpleItemList, PbSimpleItemListInfo)
