#pragma once
#include "engine/Node.h"
#include "engine/ui/PointerEvent.h"
#include "kernel/wire/WireReader.h"
#include "kernel/wire/WireWriter.h"
#include "net/entities/AttachedInfo.h"
#include "script/LuaTable.h"

// The kinds of functions of the scripts that the client calls, by the parameters that it passes:
//   script::LuaFuncIntParamGetResultInt icon(object->function("S_GetIcon"));
// It is empty when the scripts have no such function. The object that holds the function is not passed along.
namespace script {

using TessikEngine::RPC::AttachedInfo;
using TessikEngine::RPC::BaseAttachedInfo;
using TessikEngine::RPC::CellAttachedInfo;
using Table = Ref<LuaTable>;

// The state itself, and common shapes
using LuaAwake = Callback<void()>;
using LuaStart = Callback<void()>;
using LuaUpdate = Callback<void()>;
using LuaOnDestroy = Callback<void()>;
using LuaOnClose = Callback<void()>;
using LuaOnEnable = Callback<void()>;
using LuaOnDisable = Callback<void()>;
using LuaFuncNoParam = Callback<void()>;
using LuaUpdateWithTime = Callback<void(float time)>;
using LuaInstance = Callback<Table()>;
using LuaNoParamReslutTable = Callback<Table()>;
using LuaParamIntReslutTable = Callback<Table(int32_t n)>;
using LuaFuncNoParamGetResultBool = Callback<bool()>;
using LuaFuncNoParamGetResultInt = Callback<int32_t()>;
using LuaFuncGetResultInt = Callback<int32_t()>;
using LuaFuncNoParamGetResultString = Callback<std::string()>;
using LuaFuncGetResultObject = Callback<Value()>;
using LuaFuncGetResultVector2 = Callback<Vec2()>;
using LuaFuncIntParam = Callback<void(int32_t n)>;
using LuaIntParam = Callback<void(int32_t n)>;
using LuaUIntParam = Callback<void(uint32_t data)>;
using LuaFuncFloatParam = Callback<void(float n)>;
using LuaBoolParam = Callback<void(bool data)>;
using LuaObjectParam = Callback<void(const Value& data)>;
using LuaObjectParamGetResultBool = Callback<bool(const Value& data)>;
using IsOpen = Callback<bool(bool tips)>;
using LuaFuncIntParamGetResultBool = Callback<bool(int32_t n)>;
using LuaFuncIntParamGetResultFloat = Callback<float(int32_t n)>;
using LuaFuncIntParamGetResultInt = Callback<int32_t(int32_t n)>;
using LuaFuncIntParamGetResultIntInt = Callback<int32_t(int32_t n, int32_t m)>;
using LuaFuncIntParamGetResultObject = Callback<Value(int32_t n)>;
using LuaFuncIntParamGetResultString = Callback<std::string(int32_t n)>;
using LuaFuncIntBoolParamGetResultInt = Callback<int32_t(int32_t n, bool m)>;
using LuaFuncIntBoolBoolParamGetResultInt = Callback<int32_t(int32_t n, bool m, bool b)>;
using LuaFuncStringParamReturnInt = Callback<int32_t(const std::string& attrName)>;
using LuaFuncObjectParamReturnString = Callback<std::string(const std::string& attrName, const Value& y)>;

// The interface and behaviours
using LuaCreate = Callback<Table(const Ref<eng::Node>& go)>;
using LuaAwakeGameObject = Callback<void(const Ref<eng::Node>& go)>;
using LuaParseGameObj = Callback<Table(const Ref<eng::Component>& component)>;
using LuaOnPointerClick = Callback<void(const Ref<eng::PointerEvent>& evt)>;
using LuaOnPointerDown = Callback<void(const Ref<eng::PointerEvent>& evt)>;
using LuaBehaviourAssign = Callback<void(const Value& obj)>;
using LuaBehaviourSetEvent = Callback<void(int32_t a, const Value& b)>;

// Creatures
using LuaEntityAssign = Callback<void(uint32_t entityId, const std::string& type)>;
using LuaFuncIntergerParam = Callback<void(const std::string& attrName, uint64_t y)>;
using LuaFuncNumberParam = Callback<void(const std::string& attrName, double y)>;
using LuaFuncStringParam = Callback<void(const std::string& attrName, const std::string& y)>;
using LuaFuncBoolParam = Callback<void(const std::string& attrName, int32_t y)>;
using LuaFuncObjectParam = Callback<void(const std::string& attrName, const Value& y)>;

// The server's word and the skill bar
using OnEntityAttached = Callback<int32_t(const Ref<BaseAttachedInfo>& info)>;
using OnEntityCellAttached = Callback<int32_t(const Ref<CellAttachedInfo>& info)>;
using CreateAOIEntity = Callback<int32_t(const Ref<CellAttachedInfo>& info)>;
using OnEntityPosSync = Callback<int32_t(const Ref<CellAttachedInfo>& info)>;
using OnOtherEntityPosSync = Callback<int32_t(const Ref<CellAttachedInfo>& info)>;
using OnEntityPosTeleport = Callback<int32_t(const Ref<CellAttachedInfo>& info)>;
using OnOtherEntityPosTeleport = Callback<int32_t(const Ref<CellAttachedInfo>& info)>;
using SynAvatarAttri = Callback<int32_t(const Ref<AttachedInfo>& info)>;
using SynOtherAttri = Callback<int32_t(const Ref<AttachedInfo>& info)>;
using DestroyEntity = Callback<int32_t(uint32_t id)>;
using OnReConnectSucceeded = Callback<int32_t()>;
using RPCCall1 = Callback<int32_t(const std::string& func, uint32_t actionid, uint32_t errorId, const Bytes& bytes)>;
using RPCCall2 = Callback<int32_t(const std::string& func, uint64_t time, uint64_t combineServerTime)>;
using RPCCall3 = Callback<int32_t(const std::string& func, const Ref<List<Value>>& args)>;
using RPCCall4 = Callback<int32_t(const std::string& func, const Bytes& bytes)>;
using RPCCall5 = Callback<int32_t(const std::string& func, uint32_t actionid, uint32_t errorId, uint32_t special_code,
                                  const Bytes& bytes)>;
using SkillCoolDown = Callback<void(int32_t position, float tick)>;
using SetSkillId = Callback<void(int32_t position, int32_t skillId)>;
using SetSkillEp = Callback<void(int32_t position, float rate)>;
using SlideSkillCoolDown = Callback<void(float tick)>;

// Features; what belongs to one of them passes as a plain object
using CheckFunction = Callback<int32_t()>;
using CheckActivityInt = Callback<int32_t()>;
using CheckFunctionNotice = Callback<bool()>;
using CheckFunctionWithBool = Callback<int32_t(int32_t param1)>;
using CheckNotice = Callback<int32_t(int32_t param1)>;
using CheckActivityIntWithInt = Callback<int32_t(int32_t param1)>;
using CheckActivityString = Callback<std::string()>;
using CheckActivityWithObj = Callback<int32_t(const Value& obj)>;
using CheckFunctionAssgin = Callback<int32_t(const Value& obj)>;
using CheckRankPlayerAssgin = Callback<int32_t(const Value& obj)>;
using CheckToolTipsFunctionWithWrapper = Callback<int32_t(const Value& obj)>;
using CheckToolTipsFunction = Callback<int32_t(int32_t buttonType, const std::string& buttonName)>;
using ShowItemTip =
    Callback<void(const Ref<Object>& data, int32_t context, int32_t equipTipShowType, const Value& param)>;
using InitBTForLua = Callback<void(uint32_t treeNum, const Ref<Object>& lua)>;

// Rows of tables and fields of messages
using GetLuaConfigById = Callback<Table(const std::string& configName, int32_t id)>;
using GetLuaConfigKeys = Callback<Table(const std::string& configName)>;
using GetLuaConfigAll = Callback<Table(const std::string& configName)>;
using LuaReadProto = Callback<Table(const Ref<WireReader>& reader)>;
using LuaWriteProto = Callback<void(const Ref<WireWriter>& writer)>;

}  // namespace script
