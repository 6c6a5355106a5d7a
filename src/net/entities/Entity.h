#pragma once
#include "kernel/Callback.h"
#include "net/entities/EntityDef.h"
#include "net/entities/PropertySetter.h"

namespace eng {
class Node;
}

namespace TessikEngine::RPC {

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
  FIELD(0, bool, canBeAttached, true);  // false: the attributes that come with an attachment are dropped
  FIELD(0, bool, isOpenWait, true);     // guarded requests are not repeated before their answer
  FIELD(0, bool, ignore_teleport);      // until the next change of world or space
  Callback<uint64_t()> timeStamp;       // the server's time in ms; the local player has one

  const Vec3& position() const { return position_; }
  void position(const Vec3& value);  // calls OnPositionChange if it moves
  SET_FIELD(Vec3, position);
  uint64_t dbid() const { return dbid_; }
  void dbid(uint64_t value) { dbid_ = value; }
  SET_FIELD(uint64_t, dbid);
  float GetPositionX() const { return position_.x; }
  float GetPositionY() const { return position_.y; }
  float GetPositionZ() const { return position_.z; }
  const Mat4& localToWorldMatrix();

  virtual void SetAttrToLua(const std::string& /*attrName*/, const Value&) {}  // what the class has no property for
  virtual bool IsLoaded() const { return false; }
  virtual void OnInit() {}
  virtual void ClearData();  // like new, for the next use
  virtual void OnDestroy() {}
  virtual void Reuse() {}  // taken from the pool
  virtual void OnEnterWorld();
  virtual void OnLeaveWorld();
  virtual void OnEnterSpace();
  virtual void OnLeaveSpace();
  virtual bool isCreature() const { return false; }
  virtual bool IsEntityAvatar() const { return false; }
  virtual bool IsInClientMap() const { return false; }
  virtual void SetPosition(const Vec3& newPosition) { position(newPosition); }
  virtual void SetPositionY(float newY) { position_.y = newY; }
  virtual void OnPositionChange() {}
  virtual void SetRotation(const Quat& newRotation) { rotation = newRotation; }
  virtual void Teleport(const Vec3& newPosition);
  virtual Found<eng::Node> GetTransform() const { return nullptr; }
  virtual bool IsPet() const { return false; }

  // Calls a method of the entity that the client controls, on the server.
  void RpcCall(const std::string& func, const std::vector<Value>& args);
  // A feature request: player->ActionRpcCall("arena_req", ACTION_ARENA_FIGHT, rank). A guarded one is dropped while its
  // answer is outstanding.
  template<class... A> void ActionRpcCall(const std::string& func, int32_t actionId, const A&... args) {
    ActionRpcCall(func, actionId, std::vector<Value>{Value(args)...});
  }
  void ActionRpcCall(const std::string& func, int32_t actionId, const std::vector<Value>& args);
  void ListRpcCall(const std::string& func, int32_t actionId, const std::vector<int32_t>& args);  // never guarded

  // Guards the requests of an action, for all entities, until the client quits.
  void RegisterWait(int32_t actionId);
  void ClearWait(int32_t actionId);
  void RpcCallResp(const std::string& functionName, const List<Value>& args);  // an answer has come
  bool WaitCheck(int32_t actionId);                                            // may the request go out?
  uint64_t GetServerTimeStamp() const;

  // Every class knows its setters anyway: this only tells the developer about a property that it lacks.
  void RegisterPropertySetDelegate(const std::string& attrName);
  PropertySetter GetPropertySetDelegate(std::string_view attrName) const {
    return PropertySetter::of(type(), attrName);
  }

 private:
  Mat4 _localToWorldMatrix;
};

}  // namespace TessikEngine::RPC

using TessikEngine::RPC::Entity;
