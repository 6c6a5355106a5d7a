#pragma once
#include "core/ExtensionUtil.h"
#include "kernel/Callback.h"
#include "kernel/numbers.h"

namespace eng {
class Camera;
class Image;
class Node;
class Text;
}  // namespace eng

namespace Tessik::Util {

// Small operations that features and scripts share.
class TessikUtils : public Object {
  CLASS(TessikUtils, Object);

  // Notices and gates
  template<class... A> static void FloatTips(int32_t langId, const A&... param) {
    FloatTips(langId, TessikLanguageUtil::listed(param...));
  }
  template<class... A> static void BattleFloatTips(int32_t langId, const A&... param) {
    BattleFloatTips(langId, TessikLanguageUtil::listed(param...));
  }
  static void FloatTips(int32_t langId, const Ref<AnyList>& param);
  static void BattleFloatTips(int32_t langId, const Ref<AnyList>& param);
  // Offers to pay with diamonds what is missing in bound ones.
  static void UseDiamondReplaceBindDiamond(int32_t money, const Callback<void()>& confirmAction,
                                           const Callback<void()>& cancelAction);
  static bool IsDevadoFunc(int32_t id);  // true, and told to the player: closed in the build under the other brand
  static void PrintLog(const std::string& log);
  static void GraphicsInfo(bool isSupportShader3);  // for the error-report service
  static std::string GetDeviceInfo();

  // Numbers and ids
  static int32_t GetDiscount(int32_t discount);  // 80 reads as "8" or as "20" percent off, by language
  static double Clamp01(double source);
  static int64_t CeilToLong(float source);
  static int64_t DoubleCeilToLong(double source);
  static int64_t RountToLong(float source);
  static int64_t DoubleRountToLong(double source);  // halves to even
  static int64_t FloorToLong(float source);
  static int64_t DoubleFloorToLong(double source);  // toward zero
  static int64_t GetLongMin(int64_t x, int64_t y);
  static int64_t GetLongMax(int64_t x, int64_t y);
  static bool IsZeroFloat(float zero);
  static int32_t GetServerId(uint64_t dbid);
  static int32_t getSortId(uint64_t dbid);
  STATIC_FIELD(int64_t, m_currentAvailMemory, 200);
  static int64_t CurrentAvailMemory() { return m_currentAvailMemory; }
  static void BeginUpdateAvailMemory();              // scripts may supply it
  static int64_t NormalizeMemory(int64_t byteData);  // in MB
  static std::string GetRandomName();

  // What scripts hand over
  static bool IsTypeof(const Value& data, const std::string& typeName);  // exactly that class; none throws
  static bool IsDataClassType(const Value& data, const std::string& classType);
  static bool IsDataFunction(const Value& data);
  static bool IsDataPbMopUpReward(const Value& data);
  static int32_t CheckAndGetData(const Value& data);  // the tab of a function, or the number of an equipment type

  // On the ground, seen from above: x and z
  static bool GetPointInTerrain(float x, float z, Vec3& point);  // false over a hole; the point is then at height 50
  static float mulpti(const Vec3& ps, const Vec3& pe, const Vec3& p);  // above 0 when p lies left of the way ps to pe
  static bool CrossPoint(const Vec3& p1, const Vec3& p2, const Vec3& q1, const Vec3& q2);  // do two segments meet?
  static bool CrossPointOld(const Vec3& p1, const Vec3& p2, const Vec3& q1, const Vec3& q2);
  static bool InRect(const Vec3& p, const Vec3& c0, const Vec3& c1, const Vec3& c2, const Vec3& c3);

  // Scene and interface
  using Nodes = Ref<List<Handle<eng::Node>>>;
  static void SortByDistance(eng::Node* t, const Ref<AnyList>& list);        // of nodes
  static Found<eng::Node> GetChild(eng::Node* node, const std::string& boneName);  // a name or path, at any depth
  static Nodes GetAllChild(eng::Node* node);                                 // itself and all active ones below it
  // "Container_top/Button_close" and "Button", "Toggle" or "Container"; none for what takes no clicks.
  static Ref<List<std::string>> CopyGameObjectPath(eng::Node* node);
  static Vec3 ConvertWorldPos(eng::Camera* fromCamera, eng::Camera* toCamera, const Vec3& pos);
  static void MountToSomeObjWithoutPosChange(eng::Node* child, eng::Node* parent);  // its local place stays
  static Vec3 GetPosition3D(eng::Node* element);                                    // from the root of the interface
  static void CreateUnderline(eng::Text* text);
  static void AdaptScreen(eng::Image* image);  // scripts may supply it
};

}  // namespace Tessik::Util

using Tessik::Util::TessikUtils;
