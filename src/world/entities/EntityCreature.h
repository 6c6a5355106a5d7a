#pragma once
#include "actor/IACTActorOwner.h"
#include "assets/Loan.h"
#include "kernel/List.h"
#include "kernel/property.h"
#include "net/entities/Entity.h"
#include "tables/combat/IAttributes.h"

class ACTActor;
class ACTVisualFx;
class ActorChangedManager;
class BufferManager;
class DropItemOwnerManager;
class EntityAI;
class HPManager;
class MoveManager;
class SkillLockManager;
class SkillManager;
class StateManager;
class StateManagerClient;
struct PbAttrsData;

// Whatever can fight or is shown as a character. The server sets its properties by name; those that no class declares
// go to its object in the scripts. Monsters and dummies are used again under another id: hold ids, not creatures.
//   if (const auto creature = EntityCreature::find(id)) creature->FaceToPosition(point);
class EntityCreature : public Entity, public IACTActorOwner, public GameData::IAttributes {
  CLASS(EntityCreature, Entity);
  static Ref<EntityCreature> find(uint32_t entityId);  // none when it is unknown or no creature
  // A cast that is cheap enough for a walk over the whole crowd.
  static EntityCreature* of(Entity* entity) {
    return entity && entity->isCreature() ? static_cast<EntityCreature*>(entity) : nullptr;
  }
  bool isCreature() const final { return true; }

  // ---- What the server keeps up to date (EntityCreature.level.cpp for what follows from a new level)
  FIELD(0, uint32_t, state_cell);
  FIELD(0, int64_t, cur_hp);
  FIELD(0, int64_t, max_hp);
  FIELD(0, uint16_t, cur_shield_hp);
  FIELD(0, int32_t, cur_ep);  // in hundredths
  FIELD(0, int32_t, max_ep);
  FIELD(0, uint8_t, map_camp_id);
  FIELD(0, uint8_t, camp_pve_type);
  FIELD(0, uint8_t, camp_pvp_type);
  FIELD(0, uint32_t, born_time);
  FIELD(0, uint32_t, anti_addiction);
  FIELD(0, uint32_t, addiction_time);
  FIELD(0, uint8_t, old_role_status);
  FIELD(0, uint8_t, mfg_talent_had_learn_cnt);
  FIELD(0, uint8_t, mfg_talent_reset_cnt);
  FIELD(0, uint32_t, target_id);
  FIELD(0, int16_t, ai_id);
  FIELD(0, int32_t, camp_point);
  FIELD(0, int32_t, chaos_point);
  FIELD(0, uint32_t, solo_show_point);
  FIELD(0, uint16_t, survive_rank_point2);
  FIELD(0, uint32_t, team_recruit_cd);
  OWN_SETTER(uint16_t, level);
  uint8_t face() const;  // the yaw in steps of 2 degrees
  void face(uint8_t value);
  int32_t cur_ep_show() const;
  int32_t max_ep_show() const;

  // ---- What the client notes down about it
  FIELD(0, bool, canBeHiddenInCamera, true);  // it counts towards the limit of shown characters
  FIELD(0, int32_t, visualFXPriority);
  FIELD(0, bool, isMovingByTouch);
  FIELD(0, float, last_cast_spell_timesample);
  FIELD(0, float, syncPosInterval);  // seconds between two reports of its position
  FIELD(0, uint32_t, task_monster_id);
  FIELD(0, bool, checkCrashWall);  // a skill is moving it
  FIELD(0, float, rotateSpeed);
  FIELD(0, Handle<EntityCreature>, driver);
  FIELD(0, int32_t, vehicleBufferID);
  FIELD(0, bool, mysterious_state_bool);  // its head-top bar hides who it is
  // Changes of map
  FIELD(0, bool, IsSwitchScene);
  FIELD(0, bool, IsSwitchScene2);  // until the camera is set up
  FIELD(0, bool, needChangeModleBit14);
  // Rides
  FIELD(0, bool, isInRide);
  FIELD(0, bool, needDestoryRide);
  FIELD(0, bool, isRideInLoading);
  // Battle spirits
  FIELD(0, int32_t, battleSpirit);  // the fashion of the form that it has taken; 0 for none
  FIELD(0, int32_t, spiritId);
  FIELD(0, float, commonChange);
  FIELD(0, float, superChange);
  FIELD(0, bool, isFromBattleSpiritChange);
  FIELD(0, bool, isFromBattleSpiritChangeBack);
  FIELD(0, bool, needShowSpiritFx);
  FIELD(0, bool, needShowSeasonSpiritFx);
  FIELD(0, uint32_t, battleSpiritVisualFXID);
  FIELD(0, uint32_t, battleSeasonSpiritVisualFXID);

  // ---- Its managers, from its entry into the world on; an NPC has none
  FIELD(0, Ref<SkillManager>, skillManager);
  FIELD(0, Ref<BufferManager>, bufferManager);
  FIELD(0, Ref<StateManager>, stateManager);
  FIELD(0, Ref<StateManagerClient>, stateManagerClient);
  FIELD(0, Ref<MoveManager>, moveManager);
  FIELD(0, Ref<HPManager>, hpManager);
  FIELD(0, Ref<SkillLockManager>, skillLockManager);
  FIELD(0, Ref<DropItemOwnerManager>, dropItemOwnerManager);
  FIELD(0, Ref<ActorChangedManager>, actorChangedManager);
  FIELD(0, Ref<EntityAI>, entityAI);  // may be none
  OWN_SETTER(int32_t, aiID);          // its behaviour tree on this client

  // ---- Its life (EntityCreature.cpp)
  EntityCreature();
  ~EntityCreature() override;
  void made() override;
  void Reuse() override;
  void OnEnterWorld() override;
  void OnEnterSpace() override;
  void OnLeaveSpace() override;
  void OnLeaveWorld() override;
  void ClearData() override;
  virtual void Update();
  virtual void Think();
  virtual void OnDeath();
  virtual void OnRelive();
  virtual void OnHit();
  virtual void BeKilledByAvatar(uint32_t killerId);
  virtual void OnLeaveGhost();
  virtual void InitGrass();
  virtual void ChangeAI();
  virtual void OnAiChange();

  FIELD(0, Ref<script::ScriptTable>, luaScritp);  // its object in the scripts; may be none
  void CreateLuaEnv();
  void ClearLuaEnv();
  void SetAttrToLua(const std::string& attrName, const Value& value) override;
  int64_t scriptNumber(const char* key) const;  // of that object; 0 when there is none, or no number

  bool IsInClientMap() const override;
  bool IsPlayer() const;
  bool IsPlayerAvatar() const override;
  bool IsPlayerAvatarPet() const override;
  bool IsOtherAvatar() const override;
  bool IsMonster() const override;
  virtual bool IsDeath() const;
  virtual bool CanActiveMove() const;
  virtual bool CanAttackMove() const;
  virtual bool CanHitMove() const;
  virtual bool CanTurn() const;
  virtual int32_t GetCampPveType() const;
  virtual int32_t GetCampPvpType() const;
  virtual Vec3 GetPosition() const;
  virtual float GetSpeedLimit() const;
  virtual int32_t GetHitShakeID() const;
  virtual int32_t deathRewardId() const;
  uint32_t GetActorOwnerID() const override;
  float GetActorOwnerSpeed() const override;
  void SetCanCheckCorrect(bool can) override;
  bool in_cast_skill() const;
  void SetLastCastSpellTimeSample(float time);
  int32_t GetSkillIDByIdx(int32_t skillIdx) const;
  uint32_t skillLockId() const;
  uint32_t manualLockId() const;
  void CheckInTrap();

  // ---- Attributes (EntityCreature.attributes.cpp)
  // Where the server fights, they are what it has sent. Where the client does, the server's base value, or the table's,
  // is combined with what buffs add, and then with what is derived from other attributes.
  using Slots = Ref<List<double>>;  // by the slot of an attribute
  static constexpr double kAbsent = std::numeric_limits<double>::max();
  FIELD(0, std::vector<int32_t>, baseAttributeServerList);  // what the last origin sync carried
  FIELD(0, int64_t, count);                                 // of origin syncs
  FIELD(0, int64_t, threshold, 3);                          // after so many of them, unchanged values are skipped
  FIELD(0, bool, serverHas);                                // for the scripts
  FIELD(0, float, lifeProtectValue);                        // hit points that it keeps; below 1, a share of them all

  double GetAttribute(int32_t attributeId) override;
  virtual double GetAttributeServer(int32_t attributeId);
  virtual Ref<List<double>> GetAttrValue(const Ref<List<int32_t>>& attrIds);
  virtual int64_t GetSysFight(int32_t system);
  double speed() const;  // in cm a second
  int64_t GetLifeProtectValue(int64_t originalValue) const;

  void OnSyncAttrs(const Bytes& byteArr);
  void OnSyncOriginAttrsss(const Bytes& byteArr);
  void SyncServerBaseAttri(int32_t id, double value);
  void SyncClientBaseAttri(int32_t id, double value);
  void SyncDefaultBaseAttri(int32_t id, bool calculateInfluence) override;
  void SyncCalculateAttri(int32_t id, double value) override;
  virtual void OnAttributeChange(int32_t attrId);
  void AddSpellActionExDmg(int32_t spellActionID, int32_t damageType, float damageValue);
  float GetSpellActionExDmg(int32_t spellActionID, int32_t damageType) const;
  void ClearSpellActionExDmgDict();

  virtual void InitAttr();
  virtual void ClearAttriData();
  void ClearAttributeDict();
  void ResetAttrArray(const Slots& array) const;
  bool Contains(const Slots& array, int32_t id) const;
  double GetAttrArrayValue(const Slots& array, int32_t id) const;  // 0 when absent
  void SetAttrArrayValue(const Slots& array, int32_t id, double value) const;
  // The layers. Each has the creature's own values, and behind them those that dummies of one strength share.
  enum Layer { Default, ClientBase, Effective, Calculated, Client, kLayers };
  using Layers = std::array<Slots, kLayers>;
  bool ContainsBaseAttriClientValue(int32_t id) const;
  double GetBaseAttriClientValue(int32_t id) const;
  bool ContainsDefaultAttriValue(int32_t id) const;
  double GetDefaultAttriValue(int32_t id) const;
  bool ContainsBaseAttriValue(int32_t id) const;
  double GetBaseAttriValue(int32_t id) const;
  bool ContainsCalAttriClientValue(int32_t id) const;
  double GetCalAttriClientValue(int32_t id) const;
  bool ContainsAttriClientValue(int32_t id) const;
  double GetAttriClientValue(int32_t id) const;
  Slots GetBaseDefaultValueDict() const;
  Slots GetDynamicBaseDefaultValueDict() const;
  Slots GetBaseAttributeClientDict() const;
  Slots GetDynamicBaseAttributeClientDict() const;
  Slots GetBaseAttributeDict() const;
  Slots GetDynamicBaseAttributeDict() const;
  Slots GetCalculateAttributeDict() const;
  Slots GetDynamicCalculateAttributeDict() const;
  Slots GetAttributeClientDict() const;
  Slots GetDynamicAttributeClientDict() const;
  Slots GetAttributeDict() const;
  Slots GetBaseAttributeServerDict() const;

  // ---- Its model (EntityCreature.model.cpp)
  // A corpse goes back to the pool by itself, so these two read as none once the model is no longer this creature's.
  Handle<ACTActor> actor() const;
  void actor(Handle<ACTActor> value);
  Handle<ACTActor> preActor() const;  // the one that is shown until the next has loaded
  FIELD(0, int32_t, actorID);
  FIELD(0, bool, actorLoaded);  // one was asked for
  FIELD(0, float, hitRadius, -1);
  FIELD(0, float, boxRadius, -1);
  bool is_in_loading() const;
  virtual Handle<ACTActor> controlActor() const;  // the model that moves
  virtual bool is_use_selfActor() const;
  virtual bool modelNormalQuality() const;
  bool GetModelNormalQuality() const override;
  virtual int32_t GetSpaceQualitySetting() const;

  virtual void CreateActor();
  virtual void OnActorLoaded();
  virtual void OnAvatarLoadFinish();
  virtual void DestroyActor();
  void CollectActor();
  virtual bool CanRelease() const;  // false: its model is destroyed, not pooled
  virtual void AddBoxCollider();
  virtual void InitModelShader();
  void ChangeSelfShadingLightDir();
  virtual void ChangeSelfShadingLightDirWithDir(Vec3 forward);

  Found<eng::Node> GetTransform() const override;
  void SetRotation(const Quat& newRotation) override;
  void Teleport(const Vec3& newPosition) override;
  void FaceToPosition(Vec3 targetPos);
  float GetHeight() const;  // -1 without a model
  virtual std::string GetDefaultLayer() const;
  std::string GetActorLayer() const;
  void SetActorLayer(const std::string& layerName, bool includeChildren);
  OWN_SETTER(bool, collidable, true);
  void RefreshActorCollidable();
  void AddScaleMlp(float value);
  void RemoveScaleMlp(float value);
  void UpdateActorScaleByMlp();
  void ChangeScale(float scale);

  // ---- Whether it is seen, and what is shown around it (EntityCreature.display.cpp)
  OWN_SETTER(bool, visible, true);  // this and the next two follow its states
  OWN_SETTER(bool, show, true);
  OWN_SETTER(bool, is_ignore_grass_rule);
  OWN_SETTER(bool, actorVisible, true);  // by the limit of shown characters
  FIELD(0, bool, showLifeBarItem, true);
  bool deadVisible() const;
  bool grassVisible() const;
  void UpdateDeadVisible(bool value);  // false takes effect after 3 s
  void UpdateGrassVisible(bool value);
  void UpdateDramaVisible(bool value);
  void UpdateActorChangedVisible(bool value);
  virtual bool CheckVisibleChanged(bool newVisible, bool newShow) const;
  void OnVisibleChanged();
  virtual bool CanDisplay() const;
  virtual void RefreshActorVisible();
  virtual void RefreshLifeBarVisible();
  virtual void RefreshBillboardVisible();
  virtual bool isDramaEntity() const;
  void InitDramaEntity();
  void ShowBillboard();
  void HideBillboard();
  void ShowLifeBar();
  void HideLifeBar();

  // The marker on the ground below it.
  void InitProjection();
  void UpdateProjection();
  void SetProjectionActive(bool value);
  bool NeedReturn() const;  // is there one?
  void DestoryRedundantProjection();
  virtual void UpdateEntityComponents();
  virtual void SetEntityComponentActive(bool value);

  // The mark of being the player's target, with the panel of its hit points.
  FIELD(0, uint32_t, lock_effect);
  virtual bool AddLockEffect(const Callback<void()>& failCallBack);
  virtual void DeleteLockEffect();
  void ReShowLockEffect();
  virtual void CheckLockTargetEffect();
  virtual void TryChangeEffect();
  void ChangeEffect(uint32_t effect_id, float height, float fx_scale);

  // ---- Speech, sound and auras (EntityCreature.effects.cpp)
  void Speak(int32_t id, bool showSpeechValue, bool playSound);
  void SpeakInSpeechValue(int32_t speechValue, bool showSpeechValue, bool playSound);
  virtual int32_t GetRandomSpeechID(int32_t id);  // -1: there is no line
  void PlayBubble(int32_t speechValue);
  void PlayVoice(int32_t soundID);
  void RecordBGMSlot(Handle<eng::Node> bgmSlot);
  bool HasBGMSlot() const;
  void SetBMGSlot(Handle<eng::Node> target);  // none: the model
  void SetAudioListener(bool setActive);
  void PlayBattleSpiritEffect(bool isEnterScene);
  void PlayBattleSeasonSpiritEffect();

 protected:
  static float yawTowardsCamera();
  static int32_t usualFXPriority();
  void endPlayersLock() const;  // when this one is his target
  void dropAI();
  void moveBy(int32_t mode);  // from now on, and as the one to return to
  void releaseModel(Handle<ACTActor> model);
  void releaseFormerModel();
  void forgetModel();  // and the one that is on its way
  void paceMagicWeapon() const;

  Layers own_, shared_;  // the shared ones are none, except for dummies
  Handle<ACTActor> actor_, preActor_;
  Loan<ACTActor> modelRequest_;
  std::vector<float> _scaleMlps;

 private:
  void tellScript(const char* function, const Value& first, const Value& second) const;
  void clearProperties();
  void clearNotes();
  void clearDisplay();
  void onLevelUp(int32_t oldLevel, int32_t newLevel);

  int32_t slotOf(const Slots& array, int32_t id) const;  // -1 without one
  Slots absentSlots() const;
  std::optional<double> layerValue(Layer layer, int32_t id) const;
  void OnSyncOneAttrs(const PbAttrsData& data);
  void OnSyncOneOriginAttrs(const PbAttrsData& data);
  void SyncBaseAttri(int32_t id, bool calculateInfluence);
  void CalculateAttri(int32_t id);
  void SyncClientAttri(int32_t id);
  void onSpeedChange();
  void onCrossServerReady();

  void takeModel(ACTActor* model);
  void takeProjection(eng::Node* marker);
  void playLockEffect();
  void showHitPoints(bool on);
  void stopAura(uint32_t& aura);
  ACTVisualFx* playAura(uint32_t& aura, const char* scriptsAura, int32_t effectId);

  Slots attributeDict, baseAttributeServerDict;
  std::map<std::pair<int32_t, int32_t>, float> spellActionExDmgDict;  // by action and kind of damage
  Loan<eng::Node> projectionRequest_;
  Handle<eng::Node> _projection, _bgmSlot;
  bool _isDramaEntity = false;
  bool _deadVisible = true, _grassVisible = true, _dramaVisible = true, _actorChangedVisible = true;
  uint32_t _timerId = 0;  // until a dead one is hidden
};
