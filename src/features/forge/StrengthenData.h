#pragma once
#include "items/kinds/EquipItemInfo.h"

namespace ModuleForge {
class EnChantEquipWrapper;
}

namespace Modules::Data {

// How far a worn piece is with enchanting and with its cast soul. `Locked` waits for the player's level.
CONSTANTS(EquipEnchantState, NotEquiped = 0, Locked = 1, CanUnlocked = 2, Unlocked = 3);
CONSTANTS(SoulState, NotEquiped = 0, Locked = 1, CanUnlocked = 2, Unlocked = 3);

// The red dots of strengthening, enchanting and cast soul, and what the player could do now to a worn piece. Of no
// piece, nothing is possible.
class StrengthenData : public Object {
  CLASS(StrengthenData, Object);
  using Piece = Ref<EquipItemInfo>;
  CONSTANT(int32_t, STRENGTHEN_FUNCTION_ID, 27);
  CONSTANT(int32_t, ENCHANT_FUNCTION_ID, 28);
  CONSTANT(int32_t, SOUL_FUNCTION_ID, 248);
  CONSTANT(int32_t, PARENT_ID, 107);

  // As of the last check.
  FIELD(0, bool, IsStrengthenNoticeShow);
  FIELD(0, bool, IsEnchantNoticeShow);
  FIELD(0, bool, IsSoulNoticeShow);
  bool CheckNotice();
  void UpdateFunctionNotice();

  bool IsStrengthenOpen() const;
  bool IsEnchantOpen() const;
  bool IsCastSoulOpen() const;
  bool CheckStrenthenNotice() const;
  bool CanStrengthen(const Piece& item) const;

  bool CheckEnchantNotice() const;
  bool IsUnlockedEquipsMeetSore() const;  // do all enchanted pieces have the score of their next stair?
  bool IsEnchantScoreMeet(const Piece& item) const;
  bool IsEnchantStairMeet(const Piece& item) const;
  bool CanEnchantUpgrade(const Piece& item) const;
  int32_t GetEnchantScore(const Piece& item) const;
  int32_t GetEnchantState(const Piece& item) const;  // an EquipEnchantState
  bool IsFirstSlotCanUnlock(const Piece& item) const;
  Ref<List<Ref<ModuleForge::EnChantEquipWrapper>>> GetEnchantEquipList() const;  // empty places come last
  void ShowEnchantGuide();

  bool CheckSoulNotice() const;
  int32_t soulState(const Piece& item) const;  // a SoulState
  bool CanSoulUnlocked(const Piece& item) const;
  bool CanSoulLevelUp(const Piece& item) const;
  bool CanSoulStairUp(const Piece& item) const;
};

}  // namespace Modules::Data

using Modules::Data::EquipEnchantState;
using Modules::Data::SoulState;
using Modules::Data::StrengthenData;
