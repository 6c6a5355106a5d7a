#pragma once
#include "kernel/Enum.h"

// The kinds of items.
CONSTANTS(BagItemType, All = 0, Currency = 1, Equip = 2, Prop = 3, Rune = 4, Gem = 5, PetExp = 6, ReadAndPickUp = 7,
          MythAnimalsEquip = 8, Seal = 9, Artifact = 10, Handbook = 11, PetEquip = 12, RideEquip = 13, SacredEquip = 14,
          Ornament = 15, HolyScar = 16, SoulEquip = 17, StarVein = 18, Badge = 19, BattleSoul = 20, SupremacyEquip = 21,
          BattleSpiritEquip = 22, MagicEquip = 23);

// The bags, as the server counts them. EquipBag is what the player wears.
CONSTANTS(BagType, Undefined = -1, ItemBag = 1, DepotBag = 2, EquipBag = 3, RuneBag = 4, InlayRuneBag = 5,
          LotteryDepot = 7, MythAnimalEquipBag = 8, SealBag = 10, InlaySealBag = 11, HandBookItemBag = 12,
          PetEquipBag = 13, InlayPetEquipBag = 14, RideEquipBag = 15, InlayRideEquipBag = 16, SacredEquipBag = 17,
          SacredEquipDressBag = 18, OrnamentBag = 19, HolyScarBag = 20, HolyScarEquipBag = 21, SoulEquipBag = 22,
          StarVeinBag = 23, BadgeBag = 24, BadgeInlayBag = 25, BattleSoulBag = 26, BattleSoulInlayBag = 27,
          SupremacyBag = 28, SupremacyEquipBag = 29, BattleSpiritBag = 30, BattleSpiritEquipBag = 31,
          MagicEquipBag = 32, InlayMagicEquipBag = 33);

// The parts of the body whose equipment is made by synthesis.
inline constexpr int32_t kBracelet = 9, kRing = 10;
