/*
 * Reads the parameters for fighting, movement, the camera and touches, and keeps many of them in
 * static fields. Where a row holds several values, an Init method or a small reader fills their
 * fields together, and the getters call it first. Whether a field was read is told by a null
 * reference, by a mark such as 0 or -1, or by a bool of its own. A mark has to be a number the
 * table doesn't use, or the row is read again.
 */
#include "core/log/LoggerHelper.h"
#include "engine/Screen.h"
#include "tables/system/accessors.h"
#include "world/scenes/GameSceneManager.h"

namespace GameData {

namespace {
using P = global_params_helper;

// "1,5,9" as 1:1, 2:5, 3:9.
P::IntMap numbered(const P::Ints& list) {
  auto map = make<Map<int32_t, int32_t>>();
  for (int32_t item : *list) map->entries.add(int32_t(map->size()) + 1, item);
  return map;
}
P::Ints standByActions() {
  // The min keeps the erase within a short list: with one entry only that one goes, and the result
  // is empty.
  auto actions = P::list(154);
  actions->items.erase(actions->begin(), actions->begin() + std::min<ptrdiff_t>(2, actions->size()));
  return actions;
}
void readAiIntervals() {
  // The player's interval comes first in the row: 0.2 and 0.5 give 0.2 to the player and 0.5 to
  // _aiInterval. The flag is set last, so a read that throws leaves both to be read again.
  const auto intervals = P::floats(227);
  P::_aiInterval = (*intervals)[1];
  P::_playerAIInterval = (*intervals)[0];
  P::_hasInitAiIntervalParams = true;
}
// Touches are measured in shares of the screen's width.
float ofWidth(int32_t id, size_t i = 0) { return (*P::floats(id))[i] * eng::screen().size().x; }
}  // namespace

// Camps count from 1: campID 2 gets the second entry of row 300. The map is built at the first
// call and then kept in campNameList.
PARAM_OF(std::string, GetCampName, campID,
         once(campNameList, [] { return languageTexts(numbered(list(300))); })->entries.get(campID))

Color global_params_helper::GetCampColor(int32_t campId) {
  SCRIPTED_STATIC(global_params_helper, GetCampColor, campId);
  static const Color colors[]{{0.902f, 0.49f, 0.976f}, {0.055f, 0.839f, 0.867f}, {0.835f, 0.863f, 0.078f}};
  return campId >= 1 && campId <= 3 ? colors[campId - 1] : Color::white;
}

// The number in KEPT_UNLESS is what the field holds while it is unread, for values where 0 has to
// count as read. OnReloadData must set exactly this number to have the row read again.
KEPT(Floats, GetHighLightSetting, _highLightSetting, floats(1169))
KEPT(float, GetTriggerWidth, _triggerWidth, number<float>(Id::triggerWidth))
KEPT(int32_t, GetSpaceTimeRiftCityAI, _spaceTimeRiftCityAI, number(Id::team_task_ai))
KEPT(int32_t, GetExpDropRadius, _expDropRadius, number(Id::exp_drop_radius_i))
KEPT(int32_t, GetExpMonsterNoticeRange, _exp_monster_notice_range, number(Id::exp_monster_notice_range_i))
KEPT(int32_t, GetExpDropTime, _expDropTime, number(Id::exp_drop_time_i))
KEPT_UNLESS(-1, int32_t, GetFightTipsCdTime, _fightTipsCdTime, number(Id::fight_tips_cd_time))
KEPT(Ints, GetPlayerStandByList, _standByActionList, standByActions())
PARAM(float, GetAIInterval, (filled(_hasInitAiIntervalParams, false, readAiIntervals), _aiInterval))
PARAM(float, GetPlayerAIInterval, (filled(_hasInitAiIntervalParams, false, readAiIntervals), _playerAIInterval))

void global_params_helper::InitRideFlyParams() {
  SCRIPTED_STATIC(global_params_helper, InitRideFlyParams);
  auto pieces = texts(254);
  // After the resize both pieces exist, so a cell with a single piece is still indexed within
  // bounds, and extra pieces are dropped.
  pieces->items.resize(2);
  const auto operation = tryParse<float>((*pieces)[0]);
  const auto text = tryParse<int32_t>((*pieces)[1]);
  // Each piece falls back to 0 by itself: a good first and a bad second piece keep the operation
  // and clear the id, with one error logged for the pair.
  _flyOperation = operation.value_or(0);
  _flyChineseID = text.value_or(0);
  if (!operation || !text) LoggerHelper::Error("全局表254配置格式错误。", true);
}

float global_params_helper::GetFlyOperation() {
  SCRIPTED_STATIC(global_params_helper, GetFlyOperation);
  // 0 stands for not read, compared with a tolerance since the field is a float. A value that came
  // out as 0 is therefore parsed again at the next call.
  if (nearly(_flyOperation, 0)) InitRideFlyParams();
  return _flyOperation;
}

PARAM(int32_t, GetFlyChineseID, filled(_flyChineseID, 0, InitRideFlyParams))

void global_params_helper::InitSpeedParams() {
  SCRIPTED_STATIC(global_params_helper, InitSpeedParams);
  if (_speedParamsInited) return;
  const auto values = texts(290);
  _powerLevelIncreaseRatio = parse<float>((*values)[0]);
  _speedLevelDecreaseRatio = parse<float>((*values)[1]);
  _maxSpeed = parse<int32_t>((*values)[2]);
  // Set only after all three pieces are parsed. If one parse throws, the flag stays false and the
  // next getter starts over instead of returning half-filled values.
  _speedParamsInited = true;
}

PARAM(float, GetPowerLevelIncreaseRatio, (InitSpeedParams(), _powerLevelIncreaseRatio))
PARAM(float, GetSpeedLevelDecreaseRatio, (InitSpeedParams(), _speedLevelDecreaseRatio))
PARAM(int32_t, GetMaxSpeed, (InitSpeedParams(), _maxSpeed))

void global_params_helper::InitCameraScaleParams() {
  SCRIPTED_STATIC(global_params_helper, InitCameraScaleParams);
  if (_cameraScaleParamsInited) return;
  const auto values = texts(291);
  // The order of the pieces is x, y, distance, duration, fov: 30, 45, 12, 0.5 and 60 give a
  // rotation of (30, 45, 0) and a fov of 60. The last one is parsed as a whole number.
  _rotation = {parse<float>((*values)[0]), parse<float>((*values)[1]), 0};
  _defaultDistance = parse<float>((*values)[2]);
  _changeDuration = parse<float>((*values)[3]);
  _fov = parse<int32_t>((*values)[4]);
  _cameraScaleParamsInited = true;
}

PARAM(Vec3, GetRotation, (InitCameraScaleParams(), _rotation))
PARAM(float, GetDefaultDistance, (InitCameraScaleParams(), _defaultDistance))
PARAM(float, GetChangeDuration, (InitCameraScaleParams(), _changeDuration))
PARAM(int32_t, GetFov, (InitCameraScaleParams(), _fov))

void global_params_helper::InitTouchOperataionParams() {
  SCRIPTED_STATIC(global_params_helper, InitTouchOperataionParams);
  if (_twoFingersSlideTouchOperataionParamsHasInited) return;
  const float share = number<float>(Id::two_fingers_slide_effective_distance);
  const Vec2 screen = eng::screen().size();
  // One share is used against both sides: 0.05 on 1920 x 1080 makes 54 for the slide and 96 for
  // the scaling slide. The products are kept, so a later change of the screen's size doesn't reach
  // them.
  _twoFingersSlideEffectiveDistance = share * screen.y;
  _twoFingersSlideScaleEffectiveDistance = share * screen.x;
  _twoFingersSlideEndInterval = number<float>(Id::two_fingers_slide_end_interval) * 0.001f;
  _twoFingersSlideTouchOperataionParamsHasInited = true;
}

float global_params_helper::GetTwoFingersSlideEndInterval() {
  SCRIPTED_STATIC(global_params_helper, GetTwoFingersSlideEndInterval);
  InitTouchOperataionParams();
  return _twoFingersSlideEndInterval;
}
float global_params_helper::GetTwoFingersSlideEffectiveDistance() {
  SCRIPTED_STATIC(global_params_helper, GetTwoFingersSlideEffectiveDistance);
  InitTouchOperataionParams();
  return _twoFingersSlideEffectiveDistance;
}
float global_params_helper::GetTwoFingersSlideScaleEffectiveDistance() {
  SCRIPTED_STATIC(global_params_helper, GetTwoFingersSlideScaleEffectiveDistance);
  InitTouchOperataionParams();
  return _twoFingersSlideScaleEffectiveDistance;
}
// The getters built on ofWidth keep no product but ask for the screen's size at each call. Its
// second argument picks the entry of a row that holds two numbers.
PARAM(float, GetTouchPressHoldTime, number<float>(Id::press_hold_time) * 0.001f)
PARAM(float, GetSlideJudgeDistance, ofWidth(Id::slide_effective_distance))
PARAM(float, GetSlideBeginAreaWidth, ofWidth(Id::slide_effective_box))
PARAM(float, GetSlideBeginAreaHeight, ofWidth(Id::slide_effective_box, 1))
PARAM(float, GetMinDoubleClickWidth, ofWidth(Id::double_finger_click_box))
PARAM(float, GetMinDoubleClickHeight, ofWidth(Id::double_finger_click_box, 1))
PARAM(float, GetMinDoubleClickDistance, ofWidth(Id::double_finger_click_distance))
PARAM(float, GetMaxDoubleClickDistance, ofWidth(Id::double_finger_click_distance, 1))
KEPT(int32_t, GetTeleportHomeBuff, teleportHomeBuffId, number(Id::teleport_home_buff_i))
PARAM(int32_t, GetUseBloodPackBuff, number(Id::add_hp_buff_i))
PARAM(int32_t, GetShowSpellTipsTime, number(Id::show_spell_tips_time_i))
KEPT(float, GetLockTargetDistance, _lock_target_distance, float(number(Id::lock_target_distance_i)) * 0.01f)
KEPT(float, GetLockDropItemDistance, _lock_drop_item_distance, float(number(Id::lock_drop_item_distance_i)) * 0.01f)

auto global_params_helper::GetAiList() -> Ints {
  SCRIPTED_STATIC(global_params_helper, GetAiList);
  if (_aiList) return _aiList;
  _aiList = filledList(Id::free_and_temporary_ai_l);
  // The list is already stored at this point, so one with fewer than two entries is kept and
  // returned while both ids stay untouched.
  if (_aiList->size() < 2) return _aiList;
  _free_ai_id = (*_aiList)[0];
  _temporary_handle_ai_id = (*_aiList)[1];
  return _aiList;
}

PARAM(int32_t, GetFreeAIID, filled(_free_ai_id, 0, GetAiList))
PARAM(int32_t, GetTemporaryAIID, filled(_temporary_handle_ai_id, 0, GetAiList))
KEPT(int32_t, GetLockedFx, lock_fx, number(Id::locked_fx_i))
KEPT_UNLESS(-1, float, GetDmgRanValue, _dmgRanValue, number<float>(Id::dmg_ran_value_f))

int32_t global_params_helper::GetFightCalValue() {
  SCRIPTED_STATIC(global_params_helper, GetFightCalValue);
  // A separate bool marks the reading, so whatever number the table holds, 0 and -1 included, is
  // kept without a mark. A read that throws leaves the bool false.
  if (!isAnalysisFightCalValueAlready) fight_cal_value_i = number(Id::fight_cal_value_i);
  isAnalysisFightCalValueAlready = true;
  return fight_cal_value_i;
}

KEPT(Ints, GetSafeBuffIdList, _safeBuffList, list(Id::safe_buff_id_l))
KEPT(Ints, GetBreakReadBarStateList, _breakReadBarStateList, filledList(Id::break_read_bar_state_l))
KEPT(Ints, GetSpellBarPos, _spellBarPosList, filledList(Id::spell_bar_pos_l))
KEPT_UNLESS(-1000, int32_t, GetMonsterRotationY, monster_rotation_y, number(Id::rotation_y_i))

float global_params_helper::GetBossHpBarChangeTime() {
  SCRIPTED_STATIC(global_params_helper, GetBossHpBarChangeTime);
  // The reference is to the kept field itself, so turning 0 into 1 below lasts for later calls.
  // 10000 is the unread mark, which tells a 0 from the table apart from a field not yet read.
  float& time = once(
      _boss_hp_bar_change_time, [] { return number<float>(Id::BOSS_HP_Bar_change_time_i); }, 10000);
  if (time == 0) time = 1;
  return time;
}

KEPT_UNLESS(-1, int32_t, GetReviveWaitTime, relive_wait_time, number(Id::relive_wait_time_i))
KEPT_UNLESS(-1, int32_t, GetDeadBuffTime, _dead_buff_time, number(Id::dead_buff_time_i))
PARAM(int32_t, GetExpSkillId, number(Id::challenge_skill_id_i))
KEPT(Ints, GetTaskBuffList, _taskBuffList, list(Id::task_buff_l))
KEPT_UNLESS(-1, float, GetTaskTargetPointMixDistance, task_targetpoint_mix_distance_f,
            number<float>(Id::task_targetpoint_mix_distance_f))

void global_params_helper::InitSearchParam() {
  SCRIPTED_STATIC(global_params_helper, InitSearchParam);
  if (searchParamList) return;
  searchParamList = list(Id::change_lock_target_params_l);
  _buffId = (*searchParamList)[0];
  // The range is optional: entries 7 and 30 give buff 7 and range 30, while a lone 7 gives range
  // 0. This default differs from the unread mark -1, so it counts as read.
  _searchRange = searchParamList->size() > 1 ? (*searchParamList)[1] : 0;
}

PROPERTY_PARAM(int32_t, searchRange, filled(_searchRange, -1, InitSearchParam))
PROPERTY_PARAM(int32_t, buffId, filled(_buffId, -1, InitSearchParam))
KEPT(Ints, GetSearchOrder, _searchOrder, list(Id::search_target_order_l))
PARAM(Ref<IntArrayDictionary>, GetSearchOrderParam, arrays(Id::search_target_filter_args_n))
KEPT_UNLESS(-1, int32_t, GetNeedCheckGround, _need_check_ground, number(Id::need_check_ground_i))
KEPT(int32_t, GetHitBOSSBuffId, _hit_BOSS_buff_id, number(Id::hit_BOSS_buff_id_i))
KEPT(Ints, GetSpiritRemoveAllChangeAttri, spirit_remove_all_change_attri, list(Id::spirit_remove_all_change_attri_l))
KEPT(Ints, GetSpiritAddChangeAttri, spirit_add_change_attri, list(Id::spirit_add_change_attri_l))
PARAM(bool, IsSpiritRestrainInstType,
      ExtensionUtil::Contains(list(Id::spirit_restrain_inst_type_l), GameSceneManager::GetInstance()->chapterType()))
KEPT_UNLESS(-1, int32_t, GetPathfindAngleRange, pathfind_angle_range, number(Id::pathfind_angle_range_i))
KEPT_UNLESS(-1, int32_t, GetPathfindCircleRadius, pathfind_circle_radius, number(Id::pathfind_circle_radius_i))
KEPT(FloatLists, GetMaxAttriDic, _maxAttriDic, floatLists(Id::client_max_attri_n))
PARAM_OF(std::string, GetBuffUIFx, buffId, once(_buffUIFxDic, [] { return textMap(5234); })->entries.get(buffId))

}  // namespace GameData
