/*
 * Puts a rider on another actor and takes it down again. Mount hangs the rider's node on the seat,
 * links the two by their ids and lowers the camera slot; Dismount detaches the node, and unlink
 * clears the ids and raises the slot. _slotCameraOffset carries the height from one to the other,
 * so each lowering needs its unlink before the next.
 */
#include "actor/ACTRideController.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTBoneController.h"
#include "actor/data/ACTDataEquipment.h"
#include "actor/equipment/ACTEquipController.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ACTRideController)

static int32_t dataIdOf(const ACTActor& actor) { return actor.actorData ? actor.actorData->ID : 0; }

static eng::Node* cameraSlotOf(const ACTActor& actor) {
  return actor.boneController->GetBoneByName(ACTBoneController::SLOT_CAMERA_NAME);
}

ACTRideController::ACTRideController(ACTActor& actor) : _actor(&actor) {}

void ACTRideController::Mount(ACTActor* ride, bool playAction, bool inCity) {
  SCRIPTED(Mount, ride, playAction, inCity);
  ACTActor& rider = *_actor;
  // Hanging the rider on a seat below its own node would close a loop in the tree.
  if (ride->node().isBelow(&rider.node())) throw Error("an actor can't ride on itself or on its own rider");
  ride->actorController->usePlayerController(rider.actorController->usePlayerController());
  eng::Node* seat = ride->boneController->GetBoneByName("slot_ride");
  if (!seat) return eng::error(fmt("坐骑模型出错，坐骑模型id = {0}没有ride_slot挂载点。", dataIdOf(*ride)));

  // Taken before the rider is hung on the seat, since the ride is to be placed where the rider
  // stood.
  const Vec3 position = rider.position();
  const Quat rotation = rider.rotation();
  // This must come before unlink, which clears rideId: a rider who changes rides skips the
  // mounting action and goes straight to the idle one.
  if (playAction && !rider.isRiding())
    playMountAction();
  else
    rider.animationController->PlayRidingIdleAction(nullptr);
  // Leaves a former ride and gives the camera slot its height back, or the new seat height would
  // be subtracted on top of the old one.
  unlink();

  rider.node().parent(seat);
  rider.node().localPos({});
  rider.node().localRot({});
  if (!inCity) rider.equipController->equipWeapon->InCity(true);
  rider.actorController->Stop();
  rider.rideId = ride->ID;
  ride->rideOwnerId = rider.ID;
  // The rider already hangs on the seat, so moving the ride carries it along.
  ride->position(position);
  ride->rotation(rotation);
  lowerCamera(seat->pos().y - ride->position().y);
}

void ACTRideController::playMountAction() {
  _actor->animationController->PlayRidingAction([rider = _actor] {
    // The action may end after the rider is gone or has dismounted, so both are checked before the
    // idle action starts.
    if (rider && rider->isRiding()) rider->animationController->PlayRidingIdleAction(nullptr);
  });
}

// The camera goes on looking at the same height above the ground.
void ACTRideController::lowerCamera(float seatHeight) {
  eng::Node* slot = cameraSlotOf(*_actor);
  if (!slot) return eng::error(fmt("Mount 坐骑模型出错，人物模型id = {0}没有slot_camera节点。", dataIdOf(*_actor)));
  _slotCameraOffset = seatHeight;
  // With a seat 1.2 above the ride's origin, a slot at 1.8 goes down to 0.6, and unlink later adds
  // the 1.2 again.
  slot->localPos(slot->localPos() - Vec3::up * seatHeight);
}

void ACTRideController::unlink() {
  // The ride is released only if it still names this rider; another may have taken it over since.
  if (ACTActor* ride = _actor->ride(); ride && ride->rideOwnerId == _actor->ID) ride->rideOwnerId = 0;
  _actor->rideId = 0;
  if (eng::Node* slot = cameraSlotOf(*_actor)) slot->localPos(slot->localPos() + Vec3::up * _slotCameraOffset);
  _slotCameraOffset = 0;
}

void ACTRideController::Dismount(bool inCity) {
  SCRIPTED(Dismount, inCity);
  ACTActor& rider = *_actor;
  rider.node().parent(nullptr);
  // A missing ride is reported, but the rider is still freed and made ready.
  if (!rider.ride()) eng::error(fmt("Dismount _actor.ride == null, ID ={0}", dataIdOf(rider)));
  const Vec3 position = rider.position();
  const Quat rotation = rider.rotation();
  rider.actorController->SetControllerEnabled(true);
  unlink();
  rider.animationController->ReturnReady();
  // The place noted after detaching is set again, so the steps in between can't shift the rider.
  rider.position(position);
  rider.rotation(rotation);
  if (!cameraSlotOf(rider))
    return eng::error(fmt("Dismount 坐骑模型出错，人物模型id = {0}没有slot_camera节点。", dataIdOf(rider)));
  if (!inCity) rider.equipController->equipWeapon->InCity(false);
}

void ACTRideController::Update() { SCRIPTED(Update); }
