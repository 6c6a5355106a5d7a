#pragma once
#include "core/LuaTable.h"
#include "kernel/Callback.h"
#include "net/EntityDef.h"

namespace TessikEngine::RPC {

class PropertySetter;

// The client's mirror of one server entity, and the base of everything in the world. Feature requests go through the
// local player's ActionRpcCall.
class Entity : public Object {
 public:
  CLASS(Entity, Object);
  FIELD(0, uint32_t, id);
  FIELD(0, std::string, entityType);
  FIELD(0, uint16_t, typeId);
  FIELD(0, Quat, rotation, 0, 0, 0, 0);
  FIELD(0, Ref<EntityDef>, entityDef);
  FIELD(0, bool, isInWorld);
  FIELD(0, bool, isInSpace);
  FIELD(0, bool, canBeAttached, true);  // false: attributes that come with an attachment are dropped
  FIELD(0, bool, isOpenWait, true);     // guarded requests are not repeated before their answer
  FIELD(0, bool, ignore_teleport);      // until the next change of world or space

  const Vec3& position() const { return _position; }
  void position(const Vec3& value);  // calls OnPositionChange if it moves
  float GetPositionX() const { return _position.x; }
  float GetPositionY() const { return _position.y; }
  float GetPositionZ() const { return _position.z; }
  uint64_t dbid() const { return dbid_; }
  void dbid(uint64_t value) { dbid_ = value; }
  const Mat4& localToWorldMatrix();

  virtual void SetAttrToLua(const std::string&, const Value&) {}  // an attribute that the class has no property for
  virtual bool IsLoaded() const { return false; }
  virtual void OnInit() {}
  virtual void ClearData();  // back to the state of a new one, for the pool
  virtual void OnDestroy() {}
  virtual void Reuse() {}  // taken from the pool
  virtual void OnEnterWorld();
  virtual void OnLeaveWorld();
  virtual void OnEnterSpace();
  virtual void OnLeaveSpace();
  virtual bool IsEntityAvatar() const { return false; }
  virtual bool IsInClientMap() const { return false; }
  virtual void SetPosition(const Vec3& newPosition) { position(newPosition); }
  virtual void SetPositionY(float newY) { _position.y = newY; }
  virtual void OnPositionChange() {}
  virtual void SetRotation(const Quat& newRotation) { rotation = newRotation; }
  virtual void Teleport(const Vec3& newPosition);
  virtual bool IsPet() const { return false; }

  // Calls a method of the server's entity that the client controls.
  template<class... A> void RpcCall(const std::string& func, const A&... args) {
    const Value values[sizeof...(A) + 1]{Value(args)...};
    Call(func, {values, sizeof...(A)});
  }
  void Call(const std::string& func, std::span<const Value> args);
  // A feature request: the action id and a table of the arguments. A guarded one is dropped while its answer is
  // outstanding.
  template<class... A> void ActionRpcCall(const std::string& func, int32_t actionId, const A&... args) {
    const Value values[sizeof...(A) + 1]{Value(args)...};
    ActionCall(func, actionId, {values, sizeof...(A)});
  }
  void ActionCall(const std::string& func, int32_t actionId, std::span<const Value> args);
  void ListRpcCall(const std::string& func, int32_t actionId, const std::vector<int32_t>& args);  // never guarded

  // Guards the requests of an action: for all entities, until the client quits.
  void RegisterWait(int32_t actionId);
  void ClearWait(int32_t actionId);
  void RpcCallResp(const std::string& functionName, std::span<const Value> args);  // an answer came
  bool WaitCheck(int32_t actionId);                                                // may the request go out?
  uint64_t GetServerTimeStamp() const;
  Callback<uint64_t()> timeStamp;  // the server's time in ms

  // A property that the server changes often is looked up once.
  void RegisterPropertySetDelegate(const std::string& attrName);
  const PropertySetter* GetPropertySetDelegate(const std::string& attrName) const;

 private:
  Vec3 _position;
  uint64_t dbid_ = 0;
  Mat4 _localToWorldMatrix;
  OrderedMap<std::string, const PropertySetter*> _propertySetDelegateDict;
};

}  // namespace TessikEngine::RPC
