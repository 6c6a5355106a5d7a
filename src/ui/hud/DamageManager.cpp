/*
 * DamageManager doesn't derive from Singleton but fetches its shared object from it here, which
 * keeps that template out of the header.
 */
#include "ui/hud/DamageManager.h"

#include "core/Singleton.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(DamageManager)

DamageManager* DamageManager::Instance() { return Singleton<DamageManager>::Instance(); }

void DamageManager::CreateDamageNumber(Vec3, int64_t, int32_t, bool) { NOT_YET(); }

void DamageManager::ClearAllDamage() {
  SCRIPTED(ClearAllDamage);
  NOT_YET();
}
