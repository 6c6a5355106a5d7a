/*
 * Passes the synthesis, seal, enchant, rune and alchemy messages to DESCRIBE.
 */
#include "protocol/forge.h"

DESCRIBE(PbCombine, PbSpecialMaterial, PbPanaceaMaterial, PbBoxInfo, PbSignetSoul, PbSignetSoulList, PbSignetSuit,
         PbSignetSuitInfo, PbEnchantSlot, PbEnchantPart, PbRuneShopItem, PbRuneMarket, PbAlchemyAssist,
         PbAlchemyAssistList, PbAlchemyAssistCnt, PbAlchemyInvite)
