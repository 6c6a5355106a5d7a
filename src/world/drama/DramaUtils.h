#pragma once
#include "net/entities/Entity.h"
#include "world/drama/DramaConfig.h"

class EntityCreature;

// The short forms inside a drama's arguments, and the cast of all dramas.
class DramaUtils : public Object {
  CLASS(DramaUtils, Object);
  static DramaAction StringToAction(const std::string& text);    // "PlaySound:1001,1002|0"
  static DramaActions StringToActions(const std::string& text);  // "Sleep:500;End"
  static Vec3 StringToVector3(const std::string& text);          // "1,0,2.5"

  // A script names an entity by a number of its own choice, or as "Player". An unknown one is 0, or none.
  TEXT_CONSTANT(PLAYER, "Player");
  static void BindEntityIDAndEntityDramaID(uint32_t entityID, uint32_t entityDramaID);
  static uint32_t FindEntityIDByEntityDramaID(const std::string& text);
  static Ref<Entity> GetEntityByEntityDramaID(const std::string& text);
  static Ref<EntityCreature> GetCreatureByEntityDramaID(const std::string& text);
  static void DestroyEntities();
};
