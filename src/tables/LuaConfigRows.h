#pragma once
#include "script/LuaProtoUtility.h"

using LuaConfigRows = LuaProtoUtility;
