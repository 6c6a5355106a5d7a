/*
 * Lets tests feed server answers written as JSON to the social code and read what it does in
 * return as one line of text. Requests, tips and closings are caught by replacements that live as
 * long as the fixture and append to the same string, so a comparison covers their order as well as
 * their values.
 */
#pragma once
#include "common/TessikUtils.h"
#include "kernel/formats/digests.h"
#include "kernel/formats/json.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/FunctionWorld.h"
#include "ui/tips/SystemInfoManager.h"

// A player whose requests, tips and closed panels are noted in `seen`: "sent 301 7 {};".
struct SocialWorld : FunctionWorld {
  static constexpr uint64_t kMe = 1;
  SocialWorld() {
    player->dbid(kMe);
    tables.param(5361, "ghost");
  }

  // The texts of fields "..._bytes" stand as they read.
  template<class Pb> static Ref<Pb> message(std::string json) {
    // JSON carries protobuf bytes as base64, so "Ann" has to become "QW5u" before parsing. The
    // first quotation mark ends a value, so a text can't contain one. Base64 has neither quotation
    // marks nor colons, so the search never takes replaced text for another field.
    const std::string mark = "_bytes\":\"";
    for (size_t at = json.find(mark); at != std::string::npos; at = json.find(mark, at + 1)) {
      const size_t start = at + mark.size();
      const size_t length = json.find('"', start) - start;
      json.replace(start, length, toBase64(json.substr(start, length)));
    }
    return fromJson<Pb>(json);
  }
  template<class Pb> static Bytes bytes(const std::string& json) {
    return TessikProtoUtils::BuildProto(message<Pb>(json));
  }
  // Each value follows a blank, so a single empty text still shows, as in "tip 5 ;", while no
  // values give "float 8052;".
  void note(const std::string& what, const std::vector<Value>& values) {
    seen += what;
    for (const Value& value : values) seen += fmt(" {0}", value.is<LuaTable>() ? value.as<Ref<LuaTable>>()->ToString() : toText(value));
    seen += ";";
  }

  Replaced sends{typeOf<Entity>(), "RpcCall", [this](auto a) { note("sent", a[2].template to<std::vector<Value>>()); }};
  Replaced tells{typeOf<SystemInfoManager>(), "Show",
                 [this](auto a) { note(fmt("tip {0}", a[1]), a[2].template to<std::vector<Value>>()); }};
  Replaced tellsAs{typeOf<SystemInfoManager>(), "ShowPrivateChat",
                   [this](auto a) { note(fmt("tip {0} of {1}", a[1], a[2]), a[4].template to<std::vector<Value>>()); }};
  Replaced tellsWhy{typeOf<SystemInfoManager>(), "ShowErrorCodeWithObjs",
                    [this](auto a) { note(fmt("tip {0}", a[1]), a[2].template to<std::vector<Value>>()); }};
  // A static method, so its own arguments start at 0 and not at 1. A null list counts as an empty
  // one.
  Replaced floats{typeOf<TessikUtils>(), "FloatTips", [this](auto a) {
                    std::vector<Value> values;
                    const auto list = a[1].template to<Ref<AnyList>>();
                    for (size_t i = 0; list && i < list->size(); i++) values.push_back(list->at(i));
                    note(fmt("float {0}", a[0]), values);
                  }};
  Replaced closes{typeOf<ExtensionUtil>(), "Close", [this](auto a) { note("close", {a[0]}); }};
};
