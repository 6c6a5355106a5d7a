/*
 * Holds the state of a player's character on the client and declares what it adds to
 * EntityCreature. Values from the server come in through two kinds of property: a FIELD merely
 * stores its value, while an OWN_SETTER runs code of its own on assignment. The managers live from
 * entering the world or a space until leaving it, so calls that rely on them are valid only in
 * between. The model, the target lock and the item lock each have public calls here, backed by
 * private flags, ids and clocks that carry their state from one update to the next.
 */
#pragma once
#include "core/LuaTable.h"
#include "world/entities/EntityCreature.h"
#include "world/entities/LockClock.h"

class AvatarEquipManager;
class EffectEventManager;
class LocationAreaManager;
class RideManager;
class SyncPosManager;
class ViewRangeManager;

// The character of a player. The one that is played on this client is a PlayerAvatar.
class EntityAvatar : public EntityCreature {
  CLASS(EntityAvatar, EntityCreature);

  // ---- What the server keeps up to date, and the client only stores
  FIELD(0, int32_t, head_picture);
  FIELD(0, uint32_t, map_instance);
  FIELD(0, int32_t, map_instance_client_selected);
  FIELD(0, uint32_t, account_level);
  FIELD(0, int32_t, grade_point);
  FIELD(0, std::string, customed_head);
  FIELD(0, uint8_t, rewarded_level);
  FIELD(0, uint32_t, account_exp);
  FIELD(0, std::string, geo_location);
  FIELD(0, uint32_t, change_name_time);
  FIELD(0, uint32_t, pet_fight_force);
  FIELD(0, uint16_t, title);
  FIELD(0, int32_t, gender);
  FIELD(0, Bytes, baseflag);
  // 64 bits, unlike money_rune_stone and money_bind_diamond; passing it through an int32_t would
  // cut amounts above 2147483647.
  FIELD(0, int64_t, money_gold);
  FIELD(0, int32_t, money_rune_stone);
  FIELD(0, int32_t, money_bind_diamond);
  FIELD(0, int32_t, fortress_wood);
  FIELD(0, int32_t, fortress_stone);
  FIELD(0, int32_t, friend_give_count);
  FIELD(0, uint32_t, skin_id);
  FIELD(0, uint16_t, server_id);
  FIELD(0, uint8_t, vip_level);
  FIELD(0, uint32_t, vip_exp);
  FIELD(0, uint32_t, vip_time_limit);
  FIELD(0, std::string, cross_uuid);
  FIELD(0, int32_t, energy);
  FIELD(0, int32_t, honour);
  FIELD(0, int32_t, power);
  FIELD(0, int32_t, mfg_talent);
  FIELD(0, uint8_t, hp_bottle_cnt);
  FIELD(0, uint32_t, fight_force);
  FIELD(0, uint32_t, fight_max);
  FIELD(0, uint32_t, equip_show_chest);
  FIELD(0, uint32_t, equip_show_arm);
  FIELD(0, uint32_t, equip_show_leg);
  FIELD(0, uint32_t, equip_show_weapon);
  FIELD(0, std::string, facade);
  FIELD(0, uint32_t, equiped_stone_effect);
  FIELD(0, uint32_t, spirit_level);
  FIELD(0, uint32_t, spirit_bless);
  FIELD(0, uint32_t, equiped_strength_effect);
  FIELD(0, uint32_t, equiped_suit_effect);
  FIELD(0, uint32_t, equiped_fashion_effect);
  FIELD(0, uint32_t, mail_daily_count);
  FIELD(0, uint32_t, achievement_point);
  FIELD(0, uint32_t, online_time_day);
  FIELD(0, uint16_t, auction_want_buy_times);
  // A reference and not a plain value; no table is made for it here, so a reader has to expect
  // none.
  FIELD(0, Ref<LuaTable>, rune_time);
  FIELD(0, uint32_t, ally_id);
  FIELD(0, uint32_t, team_id);
  FIELD(0, uint32_t, mfg_skill_level);
  FIELD(0, uint32_t, mfg_skill_exp);
  FIELD(0, uint16_t, mission_mop_up_num);
  FIELD(0, uint16_t, mission_reset_times);
  FIELD(0, uint8_t, evil_mission_cnt);
  FIELD(0, int16_t, spell_energy);
  FIELD(0, uint8_t, alliance_state);
  FIELD(0, uint8_t, alliance_post);
  FIELD(0, std::string, alliance_name);
  FIELD(0, uint8_t, alliance_salary);
  FIELD(0, uint32_t, alliance_pkg_score);
  FIELD(0, uint32_t, alliance_contribution);
  FIELD(0, uint8_t, alliance_rank_state);
  FIELD(0, uint64_t, alliance_id);
  FIELD(0, uint32_t, total_vitality);
  FIELD(0, uint16_t, cross_domain_tired);
  FIELD(0, uint16_t, send_daily_count);
  FIELD(0, std::string, fere_name);
  FIELD(0, std::string, show_fere_name);
  FIELD(0, uint8_t, solo_stranger_decline);
  FIELD(0, uint16_t, solo_top_hero_rank);
  FIELD(0, uint16_t, solo_top_hero_id);
  FIELD(0, uint32_t, auction_ex_grid_cnt);
  FIELD(0, uint32_t, star_spirit_num);
  FIELD(0, uint32_t, market_daily_give_price);
  FIELD(0, uint32_t, market_total_consume_price);
  FIELD(0, uint32_t, accumulated_charge);
  FIELD(0, uint8_t, cur_pet_id);
  FIELD(0, uint64_t, active_pet_entity_id);
  FIELD(0, uint32_t, login_day_count);
  FIELD(0, uint8_t, team_follow_num);
  FIELD(0, uint32_t, treasure_map_count);
  FIELD(0, uint32_t, chest_times);
  FIELD(0, uint32_t, duelchest_times);
  FIELD(0, uint16_t, game_step);
  FIELD(0, uint8_t, alchemy_cnt);
  FIELD(0, uint8_t, alchemy_cur_cnt);
  FIELD(0, uint32_t, alchemy_time_stamp);
  FIELD(0, uint32_t, assist_alchemy_cnt);
  FIELD(0, int32_t, lucky_coin);
  FIELD(0, uint32_t, ride_id);
  FIELD(0, uint32_t, active_ride_id);
  FIELD(0, uint32_t, owner_id);
  FIELD(0, uint32_t, create_time);
  // A value from the server, independent of UnderObservation(), which answers from this client's
  // own _beWatched.
  FIELD(0, uint8_t, is_watcher);
  FIELD(0, std::string, location);
  FIELD(0, uint8_t, tutor_level);
  FIELD(0, int32_t, tutor_exp);
  FIELD(0, int32_t, tutor_value);
  FIELD(0, int32_t, tutor_exp_day);
  FIELD(0, int32_t, tutor_value_day);
  FIELD(0, uint32_t, tutor_reward);
  FIELD(0, uint32_t, duel_rank_show);
  FIELD(0, uint32_t, duel_rank_true);
  FIELD(0, int16_t, duel_rank_level);
  FIELD(0, uint16_t, duel_match_count);
  FIELD(0, uint16_t, join_grade_season);
  FIELD(0, uint8_t, solo_chat_cfg);
  FIELD(0, int32_t, money_mission_gold);
  FIELD(0, uint16_t, mvp_count);
  FIELD(0, uint32_t, pet_monster_eid);
  FIELD(0, int32_t, accessory_id);
  FIELD(0, int32_t, armor_id);
  FIELD(0, int32_t, shoes_id);
  FIELD(0, int32_t, weapon_id);
  FIELD(0, uint32_t, realm);
  FIELD(0, uint32_t, common_unlock_count);
  FIELD(0, uint32_t, warehouse_unlock_count);
  // InitRadius() finds the hero's row by this, so it has to be set before. Storing a new value
  // does not refresh hitRadius by itself.
  FIELD(0, int32_t, vocation);
  FIELD(0, uint32_t, hero_wing);
  FIELD(0, uint32_t, gems_level);
  FIELD(0, uint32_t, wing_dress_id);
  FIELD(0, uint32_t, magic_weapon_dress_id);
  FIELD(0, uint32_t, great_weapon_dress_id);
  FIELD(0, uint32_t, weapon_dress_id);
  FIELD(0, uint32_t, soulcalibur_dress_id);
  FIELD(0, int32_t, soulcalibur_essence);
  FIELD(0, int32_t, bubble_essence);
  FIELD(0, int32_t, cloth_essence);
  FIELD(0, int32_t, weapon_essence);
  FIELD(0, int64_t, rune_fragment);
  FIELD(0, uint32_t, fight_mode);
  FIELD(0, uint32_t, domain_money);
  FIELD(0, uint32_t, finish_challege_id);
  FIELD(0, uint32_t, main_task_id);
  FIELD(0, uint32_t, hunt_score);
  FIELD(0, uint32_t, matrix_dress_id);
  FIELD(0, int32_t, frame_essence);
  FIELD(0, uint32_t, frame_dress_id);
  FIELD(0, uint64_t, hangup_exp);
  FIELD(0, uint32_t, survive_choose_time);

  // ---- The same where something follows from it (EntityAvatar.properties.cpp)
  OWN_SETTER(std::string, name);
  OWN_SETTER(uint16_t, game_state);
  OWN_SETTER(uint64_t, exp);
  OWN_SETTER(int32_t, money_diamond);
  OWN_SETTER(uint32_t, cast_soul_jade);
  OWN_SETTER(uint8_t, vip_right_level);
  OWN_SETTER(uint8_t, is_net_connected);
  OWN_SETTER(uint32_t, pet_hide);
  // Starts at 255, the largest uint8_t, so a first value of 0 still differs from the stored one.
  OWN_SETTER(uint8_t, vocation_level, 255);
  OWN_SETTER(uint32_t, cloth_dress_id);
  // Starts at -1, which no amount from 0 up can be mistaken for.
  OWN_SETTER(int64_t, rune_essence, -1);
  OWN_SETTER(uint32_t, hang_up_time);
  OWN_SETTER(uint32_t, honor_money);
  OWN_SETTER(uint32_t, signet_soul);
  OWN_SETTER(uint32_t, total_charge);
  OWN_SETTER(uint32_t, artifact_red);
  OWN_SETTER(uint32_t, artifact_pink);
  OWN_SETTER(uint32_t, artifact_purple);
  OWN_SETTER(uint32_t, artifact_orange);
  OWN_SETTER(uint32_t, fere_heart_lock_level);
  // A full turn makes 180 steps, which fit a uint8_t where 360 degrees would not: a yaw of 90 is
  // 45, and one of 270 is 135.
  uint8_t face_sync() const;  // the yaw in steps of 2 degrees
  void face_sync(uint8_t value);
  void GMChangeExp(uint64_t value);  // without the event
  FIELD(0, bool, isMatching);
  STATIC_FIELD(bool, isInviteState);
  STATIC_FIELD(bool, isFirstGameState, true);  // of any avatar

  // ---- What the client notes down
  OWN_SETTER(Vec3, current_hook_position);  // where it fights by itself
  FIELD(0, bool, is_in_read_bar);           // it is picking something up

  // ---- Its managers, from its entry into the world on
  FIELD(0, Ref<RideManager>, rideManager);
  FIELD(0, Ref<AvatarEquipManager>, equipManager);
  // EnterFollower() and LeaveFollower() call it without a test when the state changes, so they
  // need an avatar that has entered the world.
  FIELD(0, Ref<SyncPosManager>, syncPosManager);
  // Null again after OnLeaveWorld(), whereas rideManager, equipManager and syncPosManager are
  // released there but keep pointing to the old object.
  FIELD(0, Ref<EffectEventManager>, effectEventManager);
  FIELD(0, Ref<ViewRangeManager>, viewRangeManager);  // only for the player's friends
  // May be null; releaseSpaceManagers() releases it together with viewRangeManager.
  FIELD(0, Ref<LocationAreaManager>, locationAreaManager);

  // ---- Its life (EntityAvatar.cpp)
  EntityAvatar();
  ~EntityAvatar() override;
  void OnEnterWorld() override;
  void OnEnterSpace() override;
  void OnLeaveSpace() override;
  void OnLeaveWorld() override;
  void Update() override;
  void OnDeath() override;
  void OnRelive() override;
  // Works from aiID(), so that has to be set first; a negative one only removes the AI.
  void ChangeAI() override;
  void InitRadius();

  bool IsEntityAvatar() const override { return true; }
  bool IsOtherAvatar() const override;
  int32_t GetCampPveType() const override;
  int32_t GetCampPvpType() const override;
  float GetSpeedLimit() const override;
  int32_t GetRandomSpeechID(int32_t id) override;
  // isFloat asks for a percentage, not just for decimals: 0.125 becomes 12.50% with it and 0.125
  // without.
  std::string GetAttribute2String(int32_t attributeId, bool isFloat);

  // A follower is moved by this client, which reports its position. The two that change a state answer whether they
  // did.
  virtual bool IsFollower() const;
  bool EnterFollower();
  bool LeaveFollower();
  // The skills of a controlled one are cast by the server.
  bool BeControlled() const;
  // These two change only the flag; unlike the follower calls they tell no manager.
  bool EnterBeControlled();
  bool LeaveBeControlled();
  // The camera watches an observed one.
  virtual bool CanBeObserved() const;
  // OnDeath() and OnLeaveWorld() ask this before they call CancelObservation(), so a class that
  // overrides one has to keep the two in agreement.
  virtual bool UnderObservation() const;
  virtual void ConfirmObservation();
  // Does not move the camera; OnLeaveWorld() does that itself when the camera still follows this
  // model.
  virtual void CancelObservation();

  // ---- Its model (EntityAvatar.model.cpp). The old one stays until the new one has loaded.
  OWN_SETTER(bool, isChangingAvatar);
  FIELD(0, int32_t, needToCreateActorId);  // the one that waits for a load to end
  FIELD(0, bool, isFromTimer);
  void InitAvatarData();
  virtual void ChangeActor();
  void ChangeActorFromTimer();
  void OnActorLoaded() override;
  void ResetCityState();
  virtual void OnControllerLoaded();
  void SetTransparent(bool value);
  void AddBoxCollider() override;
  void RefreshActorVisible() override;
  void RefreshBillboardVisible() override;
  void TryChangeEffect() override;
  void CheckAndSetMagicFormationParent();
  void ChangeSelfShadingLightDirWithDir(Vec3 forward) override;
  Handle<ACTActor> controlActor() const override;
  bool is_use_selfActor() const override;

  // ---- Its target, and the thing that it is going to pick up (EntityAvatar.locks.cpp)
  OWN_SETTER(uint32_t, lock_target_id);
  bool IsInLockRange(uint32_t id) const;
  void FailToSetLockTarget();
  void LockTargetTiming();
  void CheckLockTargetEffect() override;

  // Kept apart from the lock itself: ChangeAI() drops the lock and clears this in a separate step.
  FIELD(0, bool, has_lock_item);  // it is on its way to it
  uint32_t lock_drop_item_id() const;
  // 0 drops the lock. There is no plain assignment as for lock_target_id, since the caller has to
  // decide on showMsg too.
  void SetLockDropItemId(uint32_t value, bool showMsg);  // a second time: it walks there
  void SetLockDropItemIdByAI(uint32_t value, bool showMsg, bool usePreMoveData);
  void LockTargetMove(bool usePreMoveData, Vec3 position);
  bool IsDropItemInLockRange(uint32_t id) const;
  bool IsCanBePicked(uint32_t id, bool showMsg) const;
  void LockDropItemTiming();

 private:
  bool isAssignedAgain(std::string_view property);
  void onArtifactMaterial(std::string_view property);
  void releaseSpaceManagers();
  // Null without a model. The node belongs to the model, which can be exchanged, so ask again
  // instead of keeping the pointer.
  eng::Node* cameraSlot() const;
  bool showsBillboard() const;
  int32_t wornFashion() const;
  bool wearsChosenModel() const;
  bool dismountForChange();
  void faceCameraIfOffline();
  bool mayLockDropItem(uint32_t value, bool showMsg) const;
  void markDropItem(uint32_t value);

  // The views do not own their text, so names put here have to outlive the avatar, as string
  // literals do.
  std::vector<std::string_view> assigned_;  // those whose first value is no news
  // The three are independent: no setter here looks at another's flag, so several can hold at
  // once.
  bool _isFollower = false, _beControlled = false, _beWatched = false;
  // OnRelive() takes it back and then calls rideManager without a test, so set it only while there
  // is one.
  bool ridesAwaitRevival_ = false;  // its controller has loaded while it was dead
  // 0 means that none is pending. OnLeaveWorld() deletes it, so that it cannot fire for an avatar
  // that has gone.
  uint32_t timerId = 0;             // tries a change of the model again
  uint32_t _lock_drop_item_id = 0;
  LockClock targetClock_, dropItemClock_;
};

// A marker for the templates of models.
class AvatarCollider : public eng::Component {
  CLASS(AvatarCollider, eng::Component);
};

// An avatar that never thinks.
class EntityAgent : public EntityAvatar {
  // Only Think() is emptied; ChangeAI() is inherited and still makes an entityAI for an id of 0 or
  // more.
  CLASS(EntityAgent, EntityAvatar);
  void Think() override;
};
