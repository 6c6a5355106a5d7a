#pragma once
#include "kernel/List.h"
#include "protocol/rankings.h"
#include "script/ScriptTable.h"

// A row of a ranking. What its second and third column tell depends on the ranking: a subclass says it for each of the
// client's own (RankPlayer.cpp), and an object of the scripts for the others.
class RankPlayer : public Object {
  CLASS(RankPlayer, Object);
  using Info = Ref<PbRankAvatarInfo>;
  FIELD(0, Info, rankPlayerInfo);
  FIELD(0, Ref<script::ScriptTable>, luaScritp);    // none: the client's own texts
  STATIC_FIELD(Ref<ById<std::string>>, _rankDict);  // the classes of the scripts, by ranking

  static Ref<RankPlayer> CreateRankPlayer(int32_t rankType, const Info& rankPlayerInfo);
  static void RegisterRankByLua(int32_t rank, const std::string& name);
  RankPlayer() = default;
  explicit RankPlayer(const Info& rankPlayerInfo, const std::string& scriptClass = "")
      : rankPlayerInfo(rankPlayerInfo), scriptClass_(scriptClass) {}
  void made() override;

  uint64_t Dbid() const;
  uint64_t Alliance_dbid() const;
  int32_t VipLevel() const;
  int32_t Realm() const;
  int32_t Ranking() const;
  int32_t TitleId() const;  // of his post in the guild; 0: none
  std::string RealmName() const;
  std::string PlayerName() const;
  std::string TitleResource() const;
  // the second and the third column
  virtual std::string SortAttriDesc() const;
  virtual std::string ExtraDesc() const;

 private:
  std::string scriptClass_;
  mutable std::optional<std::string> _titleResource;
};
