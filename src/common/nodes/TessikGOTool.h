#pragma once
#include "common/nodes/rayRecords.h"
#include "engine/Effect.h"
#include "engine/Node.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Text.h"
#include "engine/world/Animator.h"
#include "engine/world/Renderer.h"

// Values that hold over those of a renderer's material, as the scripts hand them about.
struct PropertyBlock : Object {
  CLASS(PropertyBlock, Object);
  eng::ShaderValues values;
};

namespace Common::Utils {

// Small operations on nodes for the scripts, with plain numbers in place of vectors. A parameter that is a pointer
// needs its object. One that is a Handle may be none or have ended: then nothing happens, and the answer is empty.
class TessikGOTool : public Object {
  CLASS(TessikGOTool, Object);
  STATIC_FIELD(std::string, colorNameStr, "_Color2");
  STATIC_FIELD(Quat, SlerpTmpParams);
  STATIC_FIELD(Ref<PropertyBlock>, materialPropertyBlock);
  STATIC_FIELD(int32_t, screenWidth);
  STATIC_FIELD(int32_t, screenHeight);
  STATIC_FIELD(Ref<eng::Asset>, cubePreb);
  // Kept for the weather of the scripts.
  STATIC_FIELD(eng::RayHit, weatherHit);
  STATIC_FIELD(Vec3, weatherOrigin);
  STATIC_FIELD(Vec3, weatherDirection);
  STATIC_FIELD(float, WeatherMaxDistance, 1000);

  // ---- Activity and life
  static bool IsNil(const Value& value);
  static void Destroy(Handle<Object> thing);
  static void SetActive(Handle<eng::Node> go, int32_t isShow);  // 1: on
  static bool GetActive(Handle<eng::Component> mb);

  // ---- The tree
  static Found<eng::Node> GetTransform(eng::Node* go);
  static int32_t GetChildCount(eng::Node* go);
  static Found<eng::Node> GetParent(eng::Node* go);  // a root throws
  static Found<eng::Node> GetRoot(eng::Node* go);
  static bool IsChild(Handle<eng::Node> parent, Handle<eng::Node> child);  // true for itself
  static void SetParent(eng::Node* go, eng::Node* parent, bool worldPositionStays);
  static void SetLayer(eng::Node* go, int32_t layer, bool includeChildren);
  static void SetDefaultTransform(eng::Node* tf, Handle<eng::Node> parent);
  static void SetDefaultTransformByGo(eng::Node* go, Handle<eng::Node> parent);
  // New nodes stand at the origin of their parent, on its layer.
  static Found<eng::Node> AddChild(Handle<eng::Node> parent);
  static Found<eng::Node> AddChild(Handle<eng::Node> parent, eng::Node* source);
  static Found<eng::Node> SimpleClone(eng::Node* source);
  static Found<eng::Node> CopyGo(eng::Node* origin, int32_t siblingIndex);  // in the same place; below 0: last
  static void CleanChild(eng::Node* go, int32_t lastOffset);                // so many stay

  // ---- Searching; what is not found is none
  static Found<eng::Node> FindTransformChild(eng::Node* transform, const std::string& childName);  // at any depth
  static Found<eng::Node> FindChildByName(Handle<eng::Node> host,
                                          const std::string& childName);  // itself, or an active one below
  static Found<eng::Node> FindChild(Handle<eng::Node> parent, const std::string& path);
  static bool IsExistChild(Handle<eng::Node> parent, const std::string& path);
  static Found<eng::Component> GetComponent(eng::Node* go, const std::string& compType);
  static Found<eng::Component> FindInChild(const std::string& componentTypeName, eng::Node* parent,
                                           const std::string& path);
  static Found<eng::Component> GetChildComponentByName(const std::string& componentTypeName, const std::string& name,
                                                       Handle<eng::Node> p);
  static Found<eng::Component> GetComponentFromParents(Handle<eng::Node> go, const std::string& componentTypeName,
                                                       int32_t maxLayerCount);
  static Found<eng::Component> GetParticalSystemRenderer(eng::Node* go);

  // ---- Places
  static void SetPos(Handle<eng::Node> go, float x, float y, float z);
  static void GetPos(eng::Node* go, float& outX, float& outY, float& outZ);
  static void SetLocalPos(Handle<eng::Node> go, float x, float y, float z);
  static float GetLocalPosX(eng::Node* go);
  static float GetLocalPosY(eng::Node* go);
  static void GetLocalPosition(eng::Node* go, float& x, float& y, float& z);
  static void SetLocalPosX(Handle<eng::Node> go, float posX);  // of a rectangle
  static void SetLocalPosY(Handle<eng::Node> go, float posY);
  static void SetRectTransformLocalPos(Handle<eng::Node> transform, float x, float y, float z);
  static void SetCompPos(Handle<eng::Component> comp, float x, float y, float z);
  static void SetCompLocalPos(Handle<eng::Component> comp, float x, float y, float z);
  static void SetPosOffset(Handle<eng::Node> go, Handle<eng::Node> follow, float x, float y, float z);
  static void SetLocalPosOffset(Handle<eng::Node> go, Handle<eng::Node> follow, float x, float y, float z);
  static void MovePos(Handle<eng::Node> go, float x, float y, float z);
  static void MoveSelf(Handle<eng::Node> go, float x, float y, float z);  // along its own axes

  // ---- Turns
  static void SetForward(Handle<eng::Node> go, float x, float y, float z);
  static void LookAt(Handle<eng::Node> host, float x, float y, float z);
  static void SetEulerAngles(Handle<eng::Node> go, float x, float y, float z);
  static void SetLocalEulerAngles(Handle<eng::Node> go, float x, float y, float z);
  static void SetRotationEuler(Handle<eng::Node> go, float x, float y, float z);
  static void SetLocalRotationEuler(Handle<eng::Node> go, float x, float y, float z);
  static void SetRectTransformLocalRotationEuler(Handle<eng::Node> transform, float x, float y, float z);
  static void SetRotation(Handle<eng::Node> go, float x, float y, float z, float w);
  static void SetLocalRotation(Handle<eng::Node> go, float x, float y, float z, float w);
  static void SetTransformRotation(Handle<eng::Node> transform, float x, float y, float z, float w);
  static void SetRectTransformRotation(Handle<eng::Node> transform, float x, float y, float z, float w);
  static void SetRectTransformLocalRotation(Handle<eng::Node> transform, float x, float y, float z, float w);
  static void SlerpQuaternion(Handle<eng::Node> go, float x, float y, float z, float w, float factor);

  // ---- Scales
  static void SetLocalScale(Handle<eng::Node> go, float x, float y, float z);
  static void SetRectTransformLocalScale(Handle<eng::Node> transform, float x, float y, float z);
  static void GetLocalScale(eng::Node* go, float& x, float& y, float& z);

  // ---- Points
  static Vec3 TransformPoint(eng::Node* go, float x, float y, float z);
  static Vec3 InverseTransformPoint(eng::Node* go, float x, float y, float z);
  static void LocalToLocalPoint(eng::Node* source, float x, float y, float z, eng::Node* target, float& out_x,
                                float& out_y, float& out_z);
  static Vec3 GetObjTransformPoint(eng::Node* ctrl_obj, eng::Node* dest_obj, Vec3 fix_pos);
  static Vec3 GetObjDeltaPos(eng::Node* parent_obj, eng::Node* start_obj, eng::Node* ref_obj);
  static Vec3 OffsetPos(float x, float y, float z, float forwardX, float forwardY, float forwardZ, float offsetx,
                        float offsety, float offsetz);
  static bool CheckInCamera(Handle<eng::Node> go);  // of the camera that is drawing now
  // These two don't look at the place, unless the scripts replace them.
  static bool CheckPosInViewport(float x, float y, float z);
  static bool CheckPosInScreen(float x, float y, float z, float offsetLeft, float offsetRight, float offsetTop,
                               float offsetBottom);

  // ---- Rectangles. The measures of a node without one are 0.
  static Vec2 GetSizeDelta(Handle<eng::Node> go);
  static float GetSizeDeltaX(Handle<eng::Node> go);
  static float GetSizeDeltaY(Handle<eng::Node> go);
  static Vec2 GetRectSize(Handle<eng::Node> go);
  static float GetRectSizeX(Handle<eng::Node> go);
  static float GetRectSizeY(Handle<eng::Node> go);
  static float GetRectWidth(Handle<eng::Node> go);
  static float GetRectHeight(Handle<eng::Node> go);
  static Vec2 GetAnchoredPos(Handle<eng::Node> go);
  static float GetAnchoredPosX(Handle<eng::Node> go);
  static float GetAnchoredPosY(Handle<eng::Node> go);
  static float GetanchorMinX(Handle<eng::Node> go);
  static float GetAnchorMinY(Handle<eng::Node> go);
  static float GetAnchorMaxX(Handle<eng::Node> go);
  static float GetanchorMaxY(Handle<eng::Node> go);
  static float GetOffsetMinX(Handle<eng::Node> go);
  static float GetOffsetMinY(Handle<eng::Node> go);
  static float GetOffsetMaxX(Handle<eng::Node> go);
  static float GetOffsetMaxY(Handle<eng::Node> go);
  static void SetSizeDelta(Handle<eng::Node> go, float width, float height);
  static void SetSizeDeltaWidth(Handle<eng::Node> go, float width);
  static void SetSizeDeltaHeight(Handle<eng::Node> go, float height);
  static void SetAnchoredPos(Handle<eng::Node> go, float x, float y);
  static void SetAnchoredPosX(Handle<eng::Node> go, float x);
  static void SetAnchoredPosY(Handle<eng::Node> go, float y);
  static void SetAnchors(eng::Node* go, float min_x, float min_y, float max_x, float max_y);
  static void SetPivot(eng::Node* go, float pivot_x, float pivot_y);
  static void SetPivotAndAnchors(eng::Node* go, float pivot_x, float pivot_y, float min_x, float min_y, float max_x,
                                 float max_y);
  static bool IsContainUI(Handle<eng::Node> biggerOne, Handle<eng::Node> smallerOne);  // as if centred on its pivot
  // These throw without a rectangle.
  static void SetOffsetPos(eng::Node* go, float left, float top, float right, float bottom);
  static void SetOffset(Handle<eng::Node> go, int32_t offsetType, float value);  // 1 left, 2 top, 3 right, 4 bottom
  static void SetDefaultGameObject(eng::Node* go);                               // it fills its parent
  static void SetViewActive(eng::Node* go, bool isShow);                         // the same, or far away
  static void ReLayoutUI(Handle<eng::Node> tf, int32_t layoutType,
                         int32_t forward);  // its active children; 0: a row, else a column
  static std::vector<Vec3> GetWorldCorners(eng::Node* go);

  // ---- Texts; widths are pixels
  static void SetText(eng::Text* text, const std::string& content);
  static void GetTxtAlignmentIntForLua(eng::Text* txt, int32_t& alignment);
  static int32_t GetTextLen(eng::Text* text, const std::string& str);
  static bool IsTextLenOver(eng::Text* text, int32_t width);
  static std::string StripLength(eng::Text* text, int32_t width);  // as much as fits
  static void StringEllipsis(eng::Text* text, int32_t maxWidth, const std::string& suffix);

  // ---- Colours
  static void SetImageColor(eng::Image* image, float r, float g, float b, float a);  // -1: that channel stays
  static void SetTextColor2(eng::Text* text, float r, float g, float b, float a);    // the same
  static void SetColor(eng::Image* img, float r, float g, float b, float a);
  static void SetRawImgColor(eng::RawImage* img, float r, float g, float b, float a);
  static void SetTextColor(eng::Text* txt, float r, float g, float b, float a);
  static void SetTextColor255(eng::Text* txt, float r, float g, float b, float a);
  // The three values reach the material as the colour's channels.
  static void SetBSC(eng::Image* img, bool gray, float brightness, float saturatioon, float contrast);
  static void SetRawImgBSC(eng::RawImage* img, bool gray, float brightness, float saturatioon, float contrast);
  static void GetTextMeshColor(eng::TextRenderer* mesh, float& r, float& g, float& b, float& a);
  static void SetMeshColor(eng::TextRenderer* mesh, float r, float g, float b, float a);
  static void SetMeshAlpha(eng::TextRenderer* mesh, float a);

  // ---- Materials. Ids of values are those of eng::shaderValueNumber.
  static void SetMaterialColorByID(eng::Material* mat, int32_t nameID, float r, float g, float b, float a);
  static void SetMaterialColorByName(eng::Material* mat, const std::string& name, float r, float g, float b, float a);
  static void SetMaterialPropertyBlock(PropertyBlock* mpb, float r, float g, float b, float a);
  static Ref<PropertyBlock> GetGlobalMaterialPropertyBlock();  // emptied
  static Ref<PropertyBlock> SetGlobalMaterialPropertyBlockColor(int32_t propertyId, float r, float g, float b, float a);
  static void FlushGlobalPropertyBlock(Handle<eng::Renderer> renderer);
  static void SelectOutLine(eng::Node* go, int32_t value);  // takes their overrides from the meshes below
  static void RefreshLayerAndOrder(eng::Node* targetObj, const std::string& sortingLayerName, int32_t orderInLayer);
  static void SetGlobalShaderVector(int32_t propertyToID, float x, float y, float z, float w);
  static void SetGlobalMaterialCaptureScale(int32_t matCapScaleId, float scale);
  static void SetMeshRenderTexture(eng::Node* go, eng::Image* image);
  static void SetMeshRenderBySprite(eng::Node* go, eng::Sprite* sprite);

  // ---- Effects and animations
  static void PlayParticleSystems(eng::Node* root);
  static void JumpParticleDuring(Handle<eng::Node> obj, float time);
  static void SetParticleStartColor(eng::Effect* par, float r, float g, float b, float alpha);
  static void SetAnimatorCullingMode(Handle<eng::Animator> animator, int32_t cullingMode);
  static void SetAnimationCullingMode(Handle<eng::ClipPlayer> animation, int32_t cullingMode);
  static float GetTimeOfClip(eng::Animator* ani, const std::string& clipName);
  static void PlayAnimState(eng::Node* go, const std::string& state);
  static void SetLineRendererPos(eng::LineRenderer* line, int32_t index, float x, float y, float z);
  static Found<eng::Node> LoadShowCube(float x, float y, float z, float size_x, float size_y, float size_z,
                                       float angle);  // a box to look at while developing

  // ---- The screen
  // A part of it at the end of this frame, for the callback and, unless the path is empty, as a PNG file.
  static eng::RoutineHandle ScreenShot(int32_t x, int32_t y, int32_t width, int32_t height, const std::string& savePath,
                                       Callback<void(Ref<eng::Texture>)> callback);
  static eng::Routine GetCapture(Rect rect, std::string filePath, Callback<void(Ref<eng::Texture>)> callback);
  static void SetRenderScale2(float renderScale);  // of the size that it had at the first call
  static void SetAntiAliasing2(int32_t value);

  // ---- These do nothing until the scripts replace them. Numbers stand for names that the scripts know.
  static Found<eng::Node> FindTransformChildByID(Handle<eng::Node> transform, int32_t childNameIndex);
  static Found<eng::Node> FindChildByNameID(Handle<eng::Node> host, int32_t childNameIndex);
  static Found<eng::Component> GetComponentById(Handle<eng::Node> go, int32_t strId);
  static Found<eng::Component> AddComponentById(Handle<eng::Node> go, int32_t strId);
  static Found<eng::Component> GetParentComponentById(Handle<eng::Node> go, int32_t compNameId, bool includeSelf);
  static Found<eng::Component> GetChildComponent(Handle<eng::Node> host, const std::string& compName,
                                                 bool includeInactive);
  static Found<eng::Component> GetChildComponentById(Handle<eng::Node> host, int32_t strId, bool includeInactive);
  static void ScreenPointToLocalPointInRectangle(Handle<eng::Node> transform, float posX, float posY, float posZ,
                                                 float& outX, float& outY);
  static void SetGray(Handle<eng::Image> img, bool gray);
  static void DestroyGlobalMaterialCapture();
  static void AddCityShadowHeight(Handle<eng::Node> go);
  static void SetRenderScale(float renderScale);
  static void SetAntiAliasing(int32_t value);
  static Vec3 GetFocusWorldPosition();
  static Vec3 GetFocusWorldPositionY();
  static void GetPlaneInteractivePoint(float height, float& x, float& y);
  static void GetSandUIPos(float height, float& x, float& y);
  static Found<eng::Node> GetCylinder(bool isEye);
  static void PrintLuaTrace();
  static void AddNavMeshSourceTag(eng::Node* go);
};

}  // namespace Common::Utils

using Common::Utils::TessikGOTool;
