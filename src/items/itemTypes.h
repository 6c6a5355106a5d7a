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

// What happens to an item when it is gained.
CONSTANTS(ItemUseType, None = 0, AutoUse = 1, NoticeUse = 2);
CONSTANTS(AttributeType, Base = 1, Senior = 2);

// The sub-types of equipment. Each is worn in the cell of EquipBag that has its number.
CONSTANTS(EquipType, weapon = 1, helmet = 2, breastPlate = 3, trouser = 4, handguard = 5, shoe = 6, necklace = 7,
          earring = 8, bracelet = 9, ring = 10, guardian = 11, heartlock = 12);
CONSTANTS(EquipmentType, Wing = 1, MagicTreasure = 2, SuperWeapon = 3, MagicArrary = 4);
CONSTANTS(EquipPropertyQuality, Blue = 1, Purple = 2, Pink = 3);
// Bits that tell the tooltip whether a piece is owned, to be compared, or worn.
CONSTANTS(EquipTipShowType, None = 0, Have = 1, Compare = 2, HaveAndCompare = 3, Equiped = 4, HaveAndEquiped = 5);
CONSTANTS(FixedBound, Top = 1, Bottom = 2, Default = 3);

// How a cell of a bag changes.
CONSTANTS(CellExecType, Add = 1, Modify = 2, Delete = 3);
