#include "protocol/skills.h"

DESCRIBE(PbSpellAction, PbSpellActionOrigin, PbSpellDamageUnit, PbSpellDamageInfo, PbSpellSpecialEffect,
         PbOtherSpellAction, PbSpellToss, PbSpellGrassItem, PbSpellGrass, PbSpellTentItem, PbSpellTent,
         PbEntityTargetChanged, PbSpellCdUnit, PbCdChangeSpells, PbSpellPosCdRate, PbUpdateSpellsPosCdRate,
         PbEntitySpellSlots, PbEntityLearnedSpells, PbPassiveSpellInfo, PbPassiveSpellEquips, PbSpellSlotInfo,
         PbSpellSlotsRecord, PbLearnedSpellsInfo, PbLearnedSpellsRecord, PbProficientIdInfo, PbProficientIdRecord)
