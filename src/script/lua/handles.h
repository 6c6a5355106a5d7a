#pragma once
#include "engine/Node.h"
#include "kernel/wire/WireReader.h"
#include "kernel/wire/WireWriter.h"
#include "net/entities/AttachedInfo.h"
#include "script/ScriptTable.h"

// The kinds of functions of the scripts that the client calls, by the parameters that it passes:
//   script::LuaFuncIntParamGetResultInt icon(object->function("S_GetIcon"));
// It is empty when the scripts have no such function. The object that holds the function is not passed along.
namespace script {

using TessikEngine::RPC::AttachedInfo;
using TessikEngine::RPC::BaseAttachedInfo;
using TessikEngine::RPC::CellAttachedInfo;
using Table = Ref<ScriptTable>;

// The state itself, and common shapes
using LuaOnDestroy = Callback<void()>;
using LuaOnEnable = Callback<void()>;
using LuaOnDisable = Callback<void()>;
using LuaFuncNoParam = Callback<void()>;
using LuaNoParamReslutTable = Callback<Table()>;
using IsOpen = Callback<bool(bool tips)>;
using LuaFuncIntParamGetResultInt = Callback<int32_t(int32_t n)>;

// The interface and behaviours
using LuaCreate = Callback<Table(const Ref<eng::Node>& go)>;
using LuaAwakeGameObject = Callback<void(const Ref<eng::Node>& go)>;
using LuaParseGameObj = Callback<Table(const Ref<eng::Component>& component)>;
using LuaBehaviourAssign = Callback<void(const Value& obj)>;
using LuaBehaviourSetEvent = Callback<void(int32_t a, const Value& b)>;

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
using SkillCoolDown = Callback<void(int32_t position, float tick)>;
using SetSkillId = Callback<void(int32_t position, int32_t skillId)>;
using SetSkillEp = Callback<void(int32_t position, float rate)>;
using SlideSkillCoolDown = Callback<void(float tick)>;

// Features; what belongs to one of them passes as a plain object
using ShowItemTip =
    Callback<void(const Ref<Object>& data, int32_t context, int32_t equipTipShowType, const Value& param)>;

// Rows of tables and fields of messages
using GetLuaConfigById = Callback<Table(const std::string& configName, int32_t id)>;
using GetLuaConfigKeys = Callback<Table(const std::string& configName)>;
using GetLuaConfigAll = Callback<Table(const std::string& configName)>;
using LuaReadProto = Callback<Table(const Ref<WireReader>& reader)>;
using LuaWriteProto = Callback<void(const Ref<WireWriter>& writer)>;

}  // namespace script
