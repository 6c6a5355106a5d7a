#pragma once
#include <cstdint>

// What an actor knows of the creature behind it. Only Objects implement it.
class IACTActorOwner {
 public:
  virtual ~IACTActorOwner() = default;
  virtual uint32_t GetActorOwnerID() const = 0;  // of the entity
  virtual float GetActorOwnerSpeed() const = 0;  // metres per second
  virtual bool IsPlayerAvatar() const = 0;
  virtual bool IsPlayerAvatarPet() const = 0;
  virtual bool IsOtherAvatar() const = 0;
  virtual bool IsMonster() const = 0;
  virtual void SetCanCheckCorrect(bool canCheck) = 0;  // may it correct its position?
  virtual bool GetModelNormalQuality() const = 0;
};
