#pragma once

namespace eng {
class Node;
}
class BHEntityBase;
class EntityCreature;
class EntityDropItem;
class SpaceActionInspectingManager;
class TessikMainCamera;

// Whoever makes something that developers inspect calls one of these. Outside of an editor they do nothing.
void attachInspectors(EntityCreature& creature);  // its model has come
void detachInspectors(eng::Node& model);          // it goes back to its pool
void attachInspectors(EntityDropItem& drop);
void attachInspectors(TessikMainCamera& camera);
void attachInspectors(BHEntityBase& action);
void attachInspectors(SpaceActionInspectingManager& records, eng::Node& actions);
void attachDramaInspector(eng::Node& driver);
void attachPoolInspector();
