/*
 * Turns one row of the bullet table into the values that the motion, collision, event and skill
 * parts of a bullet read. Lengths come in hundredths and times in thousandths, and both are
 * converted here once, while angles are taken as they are.
 */
#include "combat/bullets/BulletData.h"

#include "combat/CombatDataTools.h"
#include "combat/skills/skillConstants.h"
#include "core/log/LoggerHelper.h"
#include "tables/combat/skillTables.h"

DESCRIBE(BulletData)

BulletData::BulletData(int32_t id) {
  const Ref<GameData::bullet> row = GameData::bullet::table.orLog(id, "BulletData Key Error:{0}");
  if (!row) return;
  motionType = row->type();
  // A speed of 1250 in the table becomes 12.5 metres a second.
  horizontalSpeed = float(row->horizontal_speed()) * 0.01f;
  horizontalAcceleration = float(row->horizontal_acceleration()) * 0.01f;
  horizontalAccelerationAngle = row->horizontal_acceleration_angle();
  verticalOffset = float(row->vertical_offset()) * 0.01f;
  verticalSpeed = float(row->vertical_speed()) * 0.01f;
  verticalAcceleration = float(row->vertical_acceleration()) * 0.01f;
  duration = float(row->duration()) * 0.001f;
  collisionCount = row->collision_count();
  collisionType = row->collision_type();
  // Stays in centimetres; CircleCollision converts it.
  collisionArgs = row->collision_args();
  targetType = row->target_type();
  targetArgs = row->target_args();
  collisionSkillId = row->collision_spell_id();
  endSkillId = row->end_spell_id();
  visualFxPath = row->visual_fx();
  visualFxPath1 = row->visual_fx1();
  visualFxPath2 = row->visual_fx2();
  removeFx = row->remove_fx();
  // Parsed once for all bullets of this id. BulletEventManager therefore copies the events into a
  // list of its own before it takes any out.
  beginEvents = CombatDataTools::ParseSkillEvents(row->events());
  beginEvents1 = CombatDataTools::ParseSkillEvents(row->events1());
  beginEvents2 = CombatDataTools::ParseSkillEvents(row->events2());
  forceEvents = CombatDataTools::ParseSkillEvents(row->force_events());
  forceEvents1 = CombatDataTools::ParseSkillEvents(row->force_events1());
  forceEvents2 = CombatDataTools::ParseSkillEvents(row->force_events2());
  // The row is kept all the same, but BulletMotion::Create makes no motion for it.
  if (!hasMotion()) LoggerHelper::Error(fmt("Bullet {0} has the unknown motion type {1}", id, motionType));
}

bool BulletData::hasMotion() const {
  // Relies on the known types being numbered without a gap between these two.
  return motionType >= BulletMotionType::UniformlyAccelerated && motionType <= BulletMotionType::Third;
}
