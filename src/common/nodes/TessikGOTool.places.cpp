/*
 * Moves, turns and scales scene nodes and converts points between their spaces, taking loose
 * floats so that callers need not build vectors. Methods that take a Handle test it first, and an
 * empty one means nothing is changed or false is returned. Methods that take a plain node pointer
 * use it untested, so the caller must pass a live node. Each public method hands its own name and
 * arguments to SCRIPTED_STATIC before its body does any work. Apart from SlerpQuaternion, which
 * keeps its target in SlerpTmpParams, the methods here hold no state between calls.
 */
#include "common/nodes/TessikGOTool.h"

#include "common/nodes/rectangleOf.h"
#include "engine/world/draws.h"
#include "kernel/Method.h"
#include "world/cameras/CameraManager.h"

namespace Common::Utils {

// Splits a vector into the three separate references that the getters expose. The vector is passed
// by value, so writing one output cannot disturb the components still to be read.
static void handOut(Vec3 v, float& x, float& y, float& z) {
  x = v.x;
  y = v.y;
  z = v.z;
}

void TessikGOTool::SetPos(Handle<eng::Node> go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetPos, go, x, y, z);
  if (go) go->pos({x, y, z});
}

void TessikGOTool::GetPos(eng::Node* go, float& outX, float& outY, float& outZ) {
  SCRIPTED_STATIC(TessikGOTool, GetPos, go, outX, outY, outZ);
  handOut(go->pos(), outX, outY, outZ);
}

void TessikGOTool::SetLocalPos(Handle<eng::Node> go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetLocalPos, go, x, y, z);
  if (go) go->localPos({x, y, z});
}

// Reads the position relative to the parent, not the world position that GetPos hands out.
float TessikGOTool::GetLocalPosX(eng::Node* go) {
  SCRIPTED_STATIC(TessikGOTool, GetLocalPosX, go);
  return go->localPos().x;
}

float TessikGOTool::GetLocalPosY(eng::Node* go) {
  SCRIPTED_STATIC(TessikGOTool, GetLocalPosY, go);
  return go->localPos().y;
}

void TessikGOTool::GetLocalPosition(eng::Node* go, float& x, float& y, float& z) {
  SCRIPTED_STATIC(TessikGOTool, GetLocalPosition, go, x, y, z);
  handOut(go->localPos(), x, y, z);
}

// Unlike SetLocalPos, this also asks for a rectangle: a node without one is left where it is. The
// position is written as a whole vector, so y and z are read back first to keep them.
void TessikGOTool::SetLocalPosX(Handle<eng::Node> go, float posX) {
  SCRIPTED_STATIC(TessikGOTool, SetLocalPosX, go, posX);
  if (go && go->rect()) go->localPos({posX, go->localPos().y, go->localPos().z});
}

void TessikGOTool::SetLocalPosY(Handle<eng::Node> go, float posY) {
  SCRIPTED_STATIC(TessikGOTool, SetLocalPosY, go, posY);
  if (go && go->rect()) go->localPos({go->localPos().x, posY, go->localPos().z});
}

// Despite the stricter test in SetLocalPosX, no rectangle is required here; the effect is the same
// as SetLocalPos.
void TessikGOTool::SetRectTransformLocalPos(Handle<eng::Node> transform, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetRectTransformLocalPos, transform, x, y, z);
  if (transform) transform->localPos({x, y, z});
}

// The component has no position of its own: its node is moved, and with it everything else
// attached to that node.
void TessikGOTool::SetCompPos(Handle<eng::Component> comp, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetCompPos, comp, x, y, z);
  if (comp) comp->node().pos({x, y, z});
}

void TessikGOTool::SetCompLocalPos(Handle<eng::Component> comp, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetCompLocalPos, comp, x, y, z);
  if (comp) comp->node().localPos({x, y, z});
}

// Places go once, from where follow stands at the time of the call; later moves of follow need
// another call. The offset is added along the world axes and does not turn with follow. With
// follow at (10, 0, 5) and an offset of (0, 2, 0), go ends at (10, 2, 5).
void TessikGOTool::SetPosOffset(Handle<eng::Node> go, Handle<eng::Node> follow, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetPosOffset, go, follow, x, y, z);
  if (go && follow) go->pos(follow->pos() + Vec3(x, y, z));
}

// Each local position counts from its own node's parent, so the result sits at the given offset
// from follow only when both nodes share a parent.
void TessikGOTool::SetLocalPosOffset(Handle<eng::Node> go, Handle<eng::Node> follow, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetLocalPosOffset, go, follow, x, y, z);
  if (go && follow) go->localPos(follow->localPos() + Vec3(x, y, z));
}

// Adds to the current position, so repeated calls accumulate, whereas SetPos gives the same result
// however often it is called.
void TessikGOTool::MovePos(Handle<eng::Node> go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, MovePos, go, x, y, z);
  if (go) go->pos(go->pos() + Vec3(x, y, z));
}

void TessikGOTool::MoveSelf(Handle<eng::Node> go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, MoveSelf, go, x, y, z);
  if (go) go->moveOwn({x, y, z});
}

// Takes a direction, while LookAt takes a point in space. For a node at (5, 0, 0), looking at the
// point (5, 0, 10) matches the forward direction (0, 0, 1).
void TessikGOTool::SetForward(Handle<eng::Node> go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetForward, go, x, y, z);
  if (go) go->forward({x, y, z});
}

void TessikGOTool::LookAt(Handle<eng::Node> host, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, LookAt, host, x, y, z);
  if (host) host->lookAt(Vec3(x, y, z));
}

void TessikGOTool::SetEulerAngles(Handle<eng::Node> go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetEulerAngles, go, x, y, z);
  if (go) go->euler({x, y, z});
}

void TessikGOTool::SetLocalEulerAngles(Handle<eng::Node> go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetLocalEulerAngles, go, x, y, z);
  if (go) go->localEuler({x, y, z});
}

// Sets the same value as SetEulerAngles, just as SetLocalRotationEuler matches
// SetLocalEulerAngles, so a change to one of a pair belongs in the other too.
void TessikGOTool::SetRotationEuler(Handle<eng::Node> go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetRotationEuler, go, x, y, z);
  if (go) go->euler({x, y, z});
}

void TessikGOTool::SetLocalRotationEuler(Handle<eng::Node> go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetLocalRotationEuler, go, x, y, z);
  if (go) go->localEuler({x, y, z});
}

void TessikGOTool::SetRectTransformLocalRotationEuler(Handle<eng::Node> transform, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetRectTransformLocalRotationEuler, transform, x, y, z);
  if (transform) transform->localEuler({x, y, z});
}

// The four quaternion parts are passed on as given, in the order x, y, z, w, and are not
// normalised here.
void TessikGOTool::SetRotation(Handle<eng::Node> go, float x, float y, float z, float w) {
  SCRIPTED_STATIC(TessikGOTool, SetRotation, go, x, y, z, w);
  if (go) go->rot({x, y, z, w});
}

void TessikGOTool::SetLocalRotation(Handle<eng::Node> go, float x, float y, float z, float w) {
  SCRIPTED_STATIC(TessikGOTool, SetLocalRotation, go, x, y, z, w);
  if (go) go->localRot({x, y, z, w});
}

void TessikGOTool::SetTransformRotation(Handle<eng::Node> transform, float x, float y, float z, float w) {
  SCRIPTED_STATIC(TessikGOTool, SetTransformRotation, transform, x, y, z, w);
  if (transform) transform->rot({x, y, z, w});
}

void TessikGOTool::SetRectTransformRotation(Handle<eng::Node> transform, float x, float y, float z, float w) {
  SCRIPTED_STATIC(TessikGOTool, SetRectTransformRotation, transform, x, y, z, w);
  if (transform) transform->rot({x, y, z, w});
}

void TessikGOTool::SetRectTransformLocalRotation(Handle<eng::Node> transform, float x, float y, float z, float w) {
  SCRIPTED_STATIC(TessikGOTool, SetRectTransformLocalRotation, transform, x, y, z, w);
  if (transform) transform->localRot({x, y, z, w});
}

// Turns the node part of the way from its present local rotation to the target. Because each call
// starts from where the last one ended, a fixed factor eases in: with 0.5, a gap of 90 degrees
// shrinks to 45, then 22.5.
void TessikGOTool::SlerpQuaternion(Handle<eng::Node> go, float x, float y, float z, float w, float factor) {
  SCRIPTED_STATIC(TessikGOTool, SlerpQuaternion, go, x, y, z, w, factor);
  if (!go) return;
  SlerpTmpParams = {x, y, z, w};
  // The clamp keeps the factor between 0 and 1, so 1.5 lands exactly on the target instead of
  // turning past it, and a negative factor leaves the rotation as it is.
  go->localRot(slerp(go->localRot(), SlerpTmpParams, clamp01(factor)));
}

void TessikGOTool::SetLocalScale(Handle<eng::Node> go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetLocalScale, go, x, y, z);
  if (go) go->localScale({x, y, z});
}

void TessikGOTool::SetRectTransformLocalScale(Handle<eng::Node> transform, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetRectTransformLocalScale, transform, x, y, z);
  if (transform) transform->localScale({x, y, z});
}

void TessikGOTool::GetLocalScale(eng::Node* go, float& x, float& y, float& z) {
  SCRIPTED_STATIC(TessikGOTool, GetLocalScale, go, x, y, z);
  handOut(go->localScale(), x, y, z);
}

Vec3 TessikGOTool::TransformPoint(eng::Node* go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, TransformPoint, go, x, y, z);
  return go->toWorld({x, y, z});
}

Vec3 TessikGOTool::InverseTransformPoint(eng::Node* go, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, InverseTransformPoint, go, x, y, z);
  return go->toLocal({x, y, z});
}

// Goes through world space, the one space both nodes share. With unturned, unscaled nodes, source
// at (10, 0, 0) and target at (4, 0, 0), the point (1, 0, 0) becomes (11, 0, 0) in the world and
// (7, 0, 0) for target.
void TessikGOTool::LocalToLocalPoint(eng::Node* source, float x, float y, float z, eng::Node* target, float& out_x,
                                     float& out_y, float& out_z) {
  SCRIPTED_STATIC(TessikGOTool, LocalToLocalPoint, source, x, y, z, target, out_x, out_y, out_z);
  handOut(target->toLocal(source->toWorld({x, y, z})), out_x, out_y, out_z);
}

// Reads ctrl_obj's local position as if it were a point in dest_obj's space, then adds fix_pos in
// world space, before the conversion into ctrl_obj's own space. The offset is therefore in world
// units and axes.
Vec3 TessikGOTool::GetObjTransformPoint(eng::Node* ctrl_obj, eng::Node* dest_obj, Vec3 fix_pos) {
  SCRIPTED_STATIC(TessikGOTool, GetObjTransformPoint, ctrl_obj, dest_obj, fix_pos);
  return ctrl_obj->toLocal(dest_obj->toWorld(ctrl_obj->localPos()) + fix_pos);
}

// Both positions are converted before the subtraction, so the parent's own position cancels out
// and its turn and scale still count. With an unturned parent at x 100 and scale 2, a start at 110
// and a ref at 130 become 5 and 15, a delta of 10.
Vec3 TessikGOTool::GetObjDeltaPos(eng::Node* parent_obj, eng::Node* start_obj, eng::Node* ref_obj) {
  SCRIPTED_STATIC(TessikGOTool, GetObjDeltaPos, parent_obj, start_obj, ref_obj);
  return parent_obj->toLocal(ref_obj->pos()) - parent_obj->toLocal(start_obj->pos());
}

// Turns the offset by the rotation that faces along the forward vector before adding it, so the
// same offset keeps its place relative to the facing direction.
Vec3 TessikGOTool::OffsetPos(float x, float y, float z, float forwardX, float forwardY, float forwardZ, float offsetx,
                             float offsety, float offsetz) {
  SCRIPTED_STATIC(TessikGOTool, OffsetPos, x, y, z, forwardX, forwardY, forwardZ, offsetx, offsety, offsetz);
  return Vec3(x, y, z) + lookRotation({forwardX, forwardY, forwardZ}) * Vec3(offsetx, offsety, offsetz);
}

// Tests one point, the node's position, and not its extent. An empty handle or the absence of a
// drawing camera gives false.
bool TessikGOTool::CheckInCamera(Handle<eng::Node> go) {
  SCRIPTED_STATIC(TessikGOTool, CheckInCamera, go);
  return go && eng::drawingCamera() && eng::drawingCamera()->sees(go->pos());
}

bool TessikGOTool::CheckPosInViewport(float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, CheckPosInViewport, x, y, z);
  return false;
}

bool TessikGOTool::CheckPosInScreen(float x, float y, float z, float offsetLeft, float offsetRight, float offsetTop,
                                    float offsetBottom) {
  SCRIPTED_STATIC(TessikGOTool, CheckPosInScreen, x, y, z, offsetLeft, offsetRight, offsetTop, offsetBottom);
  return !CameraManager::GetInstance()->mainCamera;
}

}  // namespace Common::Utils
