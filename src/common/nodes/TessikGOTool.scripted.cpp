/*
 * Holds methods that do no scene work in their own bodies: each passes its name and arguments to
 * SCRIPTED_STATIC, and what follows, if anything, is a fixed neutral result. Lookups yield null,
 * positions yield the zero vector, and actions simply end. Callers must therefore be ready for an
 * empty answer from the methods that return one.
 */
#include "common/nodes/TessikGOTool.h"

#include "kernel/Method.h"

namespace Common::Utils {

// The result may be null whatever the arguments are, so test it before use; the same holds for the
// component lookups below.
Found<eng::Node> TessikGOTool::FindTransformChildByID(Handle<eng::Node> transform, int32_t childNameIndex) {
  SCRIPTED_STATIC(TessikGOTool, FindTransformChildByID, transform, childNameIndex);
  return nullptr;
}

Found<eng::Node> TessikGOTool::FindChildByNameID(Handle<eng::Node> host, int32_t childNameIndex) {
  SCRIPTED_STATIC(TessikGOTool, FindChildByNameID, host, childNameIndex);
  return nullptr;
}

Found<eng::Component> TessikGOTool::GetComponentById(Handle<eng::Node> go, int32_t strId) {
  SCRIPTED_STATIC(TessikGOTool, GetComponentById, go, strId);
  return nullptr;
}

Found<eng::Component> TessikGOTool::AddComponentById(Handle<eng::Node> go, int32_t strId) {
  SCRIPTED_STATIC(TessikGOTool, AddComponentById, go, strId);
  return nullptr;
}

Found<eng::Component> TessikGOTool::GetParentComponentById(Handle<eng::Node> go, int32_t compNameId, bool includeSelf) {
  SCRIPTED_STATIC(TessikGOTool, GetParentComponentById, go, compNameId, includeSelf);
  return nullptr;
}

Found<eng::Component> TessikGOTool::GetChildComponent(Handle<eng::Node> host, const std::string& compName,
                                                      bool includeInactive) {
  SCRIPTED_STATIC(TessikGOTool, GetChildComponent, host, compName, includeInactive);
  return nullptr;
}

Found<eng::Component> TessikGOTool::GetChildComponentById(Handle<eng::Node> host, int32_t strId, bool includeInactive) {
  SCRIPTED_STATIC(TessikGOTool, GetChildComponentById, host, strId, includeInactive);
  return nullptr;
}

// Both outputs are cleared after SCRIPTED_STATIC has received them, so that call still sees the
// caller's values, and the caller never reads an unset float afterwards.
void TessikGOTool::ScreenPointToLocalPointInRectangle(Handle<eng::Node> transform, float posX, float posY, float posZ,
                                                      float& outX, float& outY) {
  SCRIPTED_STATIC(TessikGOTool, ScreenPointToLocalPointInRectangle, transform, posX, posY, posZ, outX, outY);
  outX = outY = 0;
}

void TessikGOTool::SetGray(Handle<eng::Image> img, bool gray) { SCRIPTED_STATIC(TessikGOTool, SetGray, img, gray); }

void TessikGOTool::DestroyGlobalMaterialCapture() { SCRIPTED_STATIC(TessikGOTool, DestroyGlobalMaterialCapture); }

void TessikGOTool::AddCityShadowHeight(Handle<eng::Node> go) { SCRIPTED_STATIC(TessikGOTool, AddCityShadowHeight, go); }

void TessikGOTool::SetRenderScale(float renderScale) { SCRIPTED_STATIC(TessikGOTool, SetRenderScale, renderScale); }

void TessikGOTool::SetAntiAliasing(int32_t value) { SCRIPTED_STATIC(TessikGOTool, SetAntiAliasing, value); }

// A zero vector is also a valid place in the world, so a caller cannot take it as a sign that
// there was no focus.
Vec3 TessikGOTool::GetFocusWorldPosition() {
  SCRIPTED_STATIC(TessikGOTool, GetFocusWorldPosition);
  return {};
}

Vec3 TessikGOTool::GetFocusWorldPositionY() {
  SCRIPTED_STATIC(TessikGOTool, GetFocusWorldPositionY);
  return {};
}

// The body itself writes neither x nor y, so the caller should give both a value beforehand;
// GetSandUIPos has the same rule.
void TessikGOTool::GetPlaneInteractivePoint(float height, float& x, float& y) {
  SCRIPTED_STATIC(TessikGOTool, GetPlaneInteractivePoint, height, x, y);
}

void TessikGOTool::GetSandUIPos(float height, float& x, float& y) {
  SCRIPTED_STATIC(TessikGOTool, GetSandUIPos, height, x, y);
}

Found<eng::Node> TessikGOTool::GetCylinder(bool isEye) {
  SCRIPTED_STATIC(TessikGOTool, GetCylinder, isEye);
  return nullptr;
}

void TessikGOTool::PrintLuaTrace() { SCRIPTED_STATIC(TessikGOTool, PrintLuaTrace); }

void TessikGOTool::AddNavMeshSourceTag(eng::Node* go) { SCRIPTED_STATIC(TessikGOTool, AddNavMeshSourceTag, go); }

}  // namespace Common::Utils
