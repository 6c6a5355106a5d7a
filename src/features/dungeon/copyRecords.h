#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

struct PbKillRecord;
struct PbMissionInfo;
namespace GameData {
struct instance;
struct zhuxian_tower;
}  // namespace GameData

namespace Modules::Data {

// One dungeon, and how often the player may still enter it today.
class SingleCopyData : public Object {
  CLASS(SingleCopyData, Object);
  FIELD(0, Ref<GameData::instance>, inst);
  FIELD(0, Ref<PbMissionInfo>, info);  // none until the server has named it
  FIELD(0, int32_t, totalTimes);
  FIELD(0, int32_t, remainTimes);  // only where each instance counts for itself: ask GetRemainTimes
  int32_t GetRemainTimes() const;
  int32_t GetChapterType() const;
  int32_t GetBuyTimes() const;
  int32_t GetLeftBuyTimes() const;  // that his VIP level still allows
};

// A fight against another player that ended with a death.
class KillRecordData : public Object {
  CLASS(KillRecordData, Object);
  FIELD(0, std::string, time);
  FIELD(0, std::string, copy_name);
  FIELD(0, int32_t, systemInfoId);     // tells who killed whom
  FIELD(0, std::string, player_name);  // the other one
  FIELD(0, uint64_t, dbid);
  void Reset(const Ref<PbKillRecord>& pb);
};

// The day on which the player buys entries without being asked.
class BuyCopyTimesCacheData : public Object {
  CLASS(BuyCopyTimesCacheData, Object);
  FIELD(0, int32_t, day);
  FIELD(0, int32_t, month);
  FIELD(0, int32_t, year);
  void setToday();
  bool IsTips() const;  // is it today?
};

// What the question before a sweep is opened with.
class CopyCheckBoxData : public Object {
  CLASS(CopyCheckBoxData, Object);
  using Action = Callback<void()>;
  FIELD(0, std::string, title);
  FIELD(0, std::string, contentUp);
  FIELD(0, std::string, contentDown);
  FIELD(0, int32_t, itemId);
  FIELD(0, Action, confirmAction);
  FIELD(0, Action, cancelAction);
};

// The same for the box that lets him choose how many.
class CopyCheckCountBoxData : public CopyCheckBoxData {
  CLASS(CopyCheckCountBoxData, CopyCheckBoxData);
  FIELD(0, int32_t, count);  // the entries left
  FIELD(0, int32_t, type);   // a ChapterType
};

// One floor of the tower.
class ZodiVezuzurUvaziData : public Object {
  CLASS(ZodiVezuzurUvaziData, Object);
  FIELD(0, int32_t, id);
  FIELD(0, Ref<GameData::zhuxian_tower>, tower);
};

// What the panel that asks for the price of an entry is opened with.
class BossConsumeTipDataWrapper : public Object {
  CLASS(BossConsumeTipDataWrapper, Object);
  using Enter = Callback<void(int32_t)>;
  FIELD(0, int32_t, itemId);
  FIELD(0, int64_t, itemCnt);
  FIELD(0, int32_t, instId);
  FIELD(0, Enter, resultCallBack);  // is given instId when he agrees
};

}  // namespace Modules::Data

using Modules::Data::BossConsumeTipDataWrapper;
using Modules::Data::BuyCopyTimesCacheData;
using Modules::Data::CopyCheckBoxData;
using Modules::Data::CopyCheckCountBoxData;
using Modules::Data::KillRecordData;
using Modules::Data::SingleCopyData;
using Modules::Data::ZodiVezuzurUvaziData;
