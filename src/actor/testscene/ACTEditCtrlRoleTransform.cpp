/*
 * Copies the position and rotation of two role nodes into backup fields and writes them back on
 * request. The component only forwards each call to its two records, attacker first. A record
 * without a role reports an error under its label and leaves its backup as it was.
 */
#include "actor/testscene/ACTEditCtrlRoleTransform.h"

#include "engine/system/Console.h"
#include "kernel/Method.h"

DESCRIBE(ACTEditRoleInfo, ACTEditCtrlRoleTransform)

static constexpr const char *kAttackerLabel = "攻击者", *kVictimLabel = "受击者";

void ACTEditRoleInfo::SaveTransformInfo(const std::string& label) {
  SCRIPTED(SaveTransformInfo, label);
  if (!role) return eng::error(label + ": there is no role to save");
  positionBak = role->pos();
  rotationBak = role->rot();
}

void ACTEditRoleInfo::ReadTransformInfo(const std::string& label) {
  SCRIPTED(ReadTransformInfo, label);
  if (!role) return eng::error(label + ": there is no role to restore");
  // A save has to come first: the role is moved to whatever the backup fields hold.
  role->pos(positionBak);
  role->rot(rotationBak);
}

void ACTEditCtrlRoleTransform::SaveTransformInfo() {
  SCRIPTED(SaveTransformInfo);
  theAttacker->SaveTransformInfo(kAttackerLabel);
  theVictime->SaveTransformInfo(kVictimLabel);
}

void ACTEditCtrlRoleTransform::ReadTransformInfo() {
  SCRIPTED(ReadTransformInfo);
  theAttacker->ReadTransformInfo(kAttackerLabel);
  theVictime->ReadTransformInfo(kVictimLabel);
}

void ACTEditCtrlRoleTransform::CtrlTransform(const Callback<void()>& attackerCallBack,
                                             const Callback<void()>& victimCallBack) {
  SCRIPTED(CtrlTransform, attackerCallBack, victimCallBack);
  attackerCallBack.callIfAlive();
  victimCallBack.callIfAlive();
}
