#pragma once
#include "kernel/Method.h"
#include "world/entities/EntityAvatar.h"

class FindPathComponent;
class InputManager;
class IntIntDictionary;
class KillingActionManager;
class PlayerAvatarDeathManager;
class PlayerCorrectPositionInBlockManager;
class PlayerEnterSceneInvincibleManager;
class PlayerMusicManager;
class PlayerSoundManager;

// The character that is played on this client. Whatever the server says to the player arrives here, by name, and most
// of it goes on to the manager of a feature.
class PlayerAvatar : public EntityAvatar {
  CLASS(PlayerAvatar, EntityAvatar);
  static Ref<PlayerAvatar> Player();  // none before he enters the world; using it then throws

  // ---- What the server keeps up to date
  FIELD(0, uint32_t, selected_wing);
  FIELD(0, uint32_t, best_attr_wing);
  FIELD(0, uint32_t, org_map_instance);
  FIELD(0, int32_t, lottery_money);
  FIELD(0, uint16_t, modify_name_times);
  FIELD(0, uint32_t, ai_mandate);
  FIELD(0, uint32_t, strength_total_level);
  FIELD(0, uint32_t, tired_value);         // against world bosses
  FIELD(0, uint32_t, animal_tired_value);  // against those of the myth beasts' island
  FIELD(0, uint16_t, ancient_tired);
  OWN_SETTER(uint32_t, home_tired);
  OWN_SETTER(uint16_t, enchant_free_count);
  OWN_SETTER(uint16_t, myth_assist_count);
  FIELD(0, uint32_t, main_boss_challege_id);  // the last challenge of the main line that he has won
  FIELD(0, uint32_t, curLine);                // the copy of the map that he is in
  FIELD(0, int32_t, serverLevel);
  FIELD(0, int32_t, avatarMostLevel);

  // ---- His entry and exit (PlayerAvatar.world.cpp). These managers are there in between.
  FIELD(0, Ref<InputManager>, inputManager);
  FIELD(0, Ref<PlayerAvatarDeathManager>, playerAvatarDeathManager);
  FIELD(0, Ref<PlayerCorrectPositionInBlockManager>, correctPositionInBlockManager);
  FIELD(0, Ref<KillingActionManager>, killingActionManager);
  void OnEnterWorld() override;
  void OnLeaveWorld() override;
  void OnEnterSpace() override;
  void OnLeaveSpace() override;
  void OnActorLoaded() override;
  void Update() override;
  void UpdateEventProcessorState();  // scripts may supply it

  // ---- Who steers him (PlayerAvatar.cpp)
  static constexpr int32_t kAutoFight = 1, kFree = 2, kTemporaryManual = 3;
  OWN_SETTER(int32_t, fight_ai_mode, kFree);  // a new one is told to the server, and applied
  FIELD(0, float, lastControlStickTime);      // in real time
  FIELD(0, bool, isActiveMoving);             // by the stick
  FIELD(0, bool, canAutoTask);
  FIELD(0, bool, isFindingPosition);
  PlayerAvatar();
  ~PlayerAvatar() override;
  void made() override;
  bool is_auto_fight_mode() const;
  bool is_free_mode() const;
  bool is_temporary_handle_mode() const;
  void ChangeFightAIMode(int32_t mode);  // applies it without storing it
  void AutoFight();
  void FreeTimeMode();
  void TemporaryManualFight();
  void LeaveAutoFightMode();
  void OnAiChange() override;

  // ---- Where he differs from other avatars
  bool IsPlayerAvatar() const override;
  bool IsOtherAvatar() const override;
  bool isDramaEntity() const override;
  std::string GetDefaultLayer() const override;
  bool CanActiveMove() const override;
  bool CanAttackMove() const override;
  bool CanHitMove() const override;
  bool CanTurn() const override;
  bool CanDisplay() const override;
  bool CheckVisibleChanged(bool newVisible, bool newShow) const override;
  void Teleport(const Vec3& newPosition) override;
  void InitGrass() override;
  void OnDeath() override;
  void OnRelive() override;
  bool InCity() const;

  // ---- His model, and the effect under his feet that shows his way
  void OnAvatarLoadFinish() override;
  STATIC_FIELD(const Type*, StudioListener);  // a component for his model; only scripts name and add one
  void OnAddStudioListener();
  void DestroyActor() override;
  void UpdateEntityComponents() override;
  void SetEntityComponentActive(bool value) override;
  void SetCanCheckCorrect(bool can) override;
  void InitFindPathFx();
  void SetFindPathFxActive(bool active);
  void dropFindPathComponent();

  // ---- Buffs that end when he moves or casts
  bool IsTeleportingHome() const;
  void BreakTeleportHome();
  void SendBreakTeleportHomeReq();
  bool IsUseBloodPackBuff() const;
  void BreakUseBloodPack();
  std::string GetBuffListStr() const;

  // ---- While one of these holds, the server isn't told where he is
  FIELD(0, bool, elevatorState);
  FIELD(0, bool, ignore_sync_pos_to_server);
  void SetElevatorState(bool state);
  void SetIgnoreSyncPosToServer(bool value, float time);  // for so many seconds
  void Timering();

  // ---- The drops that lie nearest
  CONSTANT(int32_t, NEAREST_MAX_NUM, 5);
  void AddEntityIdToList(uint32_t entityId);
  void RemoveEntityIdFromList(uint32_t entityId);
  Ref<List<uint32_t>> GetNearestEntityIdList() const;

  // ---- Requests. Features send theirs through Requests (features/FeatureManager.h).
  static void ActionPlayerRpcCall(const std::string& func, int32_t actionId, const std::vector<Value>& args);
  void RecordGameStepReq(int32_t step);
  void RandomNameReq(int32_t vocation);

  // ---- Requirements (PlayerAvatar.limits.cpp). Each answers 0 when it is met, else the kind of the condition that
  // fails; with `tip` the player is told. 1 a level, 2 an open function, 3 a VIP level, 4 a level not yet reached, 5 an
  // attribute.
  using Conditions = Ref<IntIntDictionary>;
  int32_t CheckLimit(int32_t checkType, int32_t condition, bool tip);
  int32_t CheckLimit(int32_t checkType, const Text& condition, bool tip);  // knows no attributes
  int32_t CheckLimitWithIntIntDictionary(const Conditions& conditions, bool tip);
  int32_t CheckLimitWithDictionary(const Ref<Map<std::string, std::string>>& conditions, bool tip);
  int32_t CheckLimitByLua(const Ref<AnyMap>& table, bool tip);
  int32_t CheckOrLimit(const Conditions& conditions, bool tip);  // one of them is enough
  int32_t CheckValue(int32_t current, int32_t need, int32_t limitType, bool tip);
  int32_t CheckLessValue(int32_t current, int32_t need, int32_t limitType, bool tip);
  int32_t CheckFunctionOpen(int32_t functionId, int32_t checkType, bool tip);
  int32_t CheckAttrValue(int32_t attrId, int32_t limitType, bool tip);
  int32_t CheckEnough(const Ref<ById<int64_t>>& itemsDic);  // the first item that he has too little of; else 0

  // ---- The form of a battle spirit (PlayerAvatar.spirit.cpp)
  void ChangeAttr(int32_t attriID, float attriAddValue, bool allScene);

  // ---- Reports to the platform (PlayerAvatar.platform.cpp)
  void ShowPlatform();
  void ShowFloatBar();
  void RecordUpLevelLogToSdk();
  void OnSocialShareEWMHandler();
  void OnShareUrlHandler(const Text& url, const Text& ewmPath);
  void OnSocialOpenChatHandler(uint64_t dbid, const std::string& roleName);  // scripts may supply it
  void InitNotificationData();

  // ---- The server moves him to a map (PlayerAvatar.space.cpp). Places are hundredths of a metre.
  void OnEnterSpaceResp(uint32_t mapId, uint16_t line, uint16_t x, uint16_t y, uint8_t face);
  void ShowCopyPanel(int32_t missionId, int32_t newMapId);
  void DoSkillThingsOnSwitchScene();
  void SpaceEndTimeResp(uint32_t endTime, uint32_t startTime);
  void GameLevelResp(uint8_t mostLevel, uint8_t levelOfServer);
  void OnKillRecordResp(const Bytes& bytes);
  void GetWorldAverageLevelResp(uint32_t world_level);
  void GetActivityWorldLevelResp(uint32_t worldLevel);
  void GetCrossWorldLevelResp(uint32_t corss_world_level);
  void CreateClientActionsResp(uint32_t mapId, const Bytes& clientActionData);
  void ActiveSpaceActionResp(uint32_t mapId, uint16_t actionId, uint8_t isActivation, uint32_t entityId, uint16_t posx,
                             uint16_t posy, uint16_t face);

  // ---- Calls of the server that he answers himself (PlayerAvatar.notices.cpp)
  void OnMultiLogin();
  void CrossResp(const std::string& ip, uint16_t port, const std::string& key);
  void TickOut();
  void OnRandomNameResp(const std::string& randomName);
  void HeartBeatResp();
  void SyncOpenServerTimeResp(uint64_t time);
  void OnActionResp(uint16_t actionId, uint16_t systemInfoId, const Ref<LuaTable>& table);
  void SysInfoResp(uint32_t errorCode, const Ref<LuaTable>& table);
  void SysInfoTextResp(uint8_t type, const std::string& content);
  void OnDieResp(uint16_t reliveCount, uint16_t cd, const std::string& killer, uint16_t extraCd);
  void OnChangeNameResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void ZeroClockResp();
  void OnActiveCodeResp(uint32_t respCode, const std::string& activeCode);
  void FCodeResp(uint32_t respCode, const Bytes& data);
  void OnChaosFightResetDesireResp(uint16_t desireValue);
  void OnKillTragetNotify(uint32_t be_killed_entity_id);
  void OnGetFinalReward();
  void OnGetHorse(int32_t mountId);
  void OnGetPet();
  void ShowAstarDialog(const std::string& key);
  void OnBulletDestroyNotify(uint32_t bulletId);
  void OnStopMoveResp(uint32_t eid, uint16_t time, uint16_t x, uint16_t y, uint8_t face);
  void SpellTargetResp(uint32_t targetId, uint16_t errId);
  void PickClientDropResp(uint16_t ecode, uint32_t entityId);

  // ---- Calls of the server that go on to a manager (PlayerAvatar.answers.cpp)
  void OnTeamResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes, const Ref<LuaTable>& table);
  void OnMarriageResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes,
                      const Ref<LuaTable>& table);
  void ChargeActivityResp(uint32_t actionId, uint32_t errorCode, uint32_t arg, const Bytes& bytes);
  void OnFreeBuyResp(uint16_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnAnnouncementResp(uint32_t actionId, uint32_t errorCode, uint16_t status);
  void OnTitleResp(uint32_t actionID, uint32_t errorID, int32_t special_code, const Bytes& bytes);
  void OnPassiveSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnDramaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void EntitySpellSlotsResp(const Bytes& bytes);
  void EntityLearnedSpellResp(const Bytes& bytes);
  void SyncTimeResp(uint64_t time, uint32_t count);
  void OnSyncAttrs(uint32_t entityId, const Bytes& bytes);
  void OnSyncOriginAttrs(const Bytes& bytes);
  void BuffResp(uint32_t entityId, uint32_t buffId, uint8_t addOrRemove, uint32_t lastTime, uint32_t castId);
  void BuffClientResp(uint32_t entityId, const Bytes& bytes);
  void BuffUpdateResp(uint32_t buffId, uint32_t duration);
  void OnBuffHpChangeResp(uint32_t buffId, int64_t hp);
  void CreateClientEntityResp(const Bytes& entityData, uint32_t eid);
  void DestroyClientEntityResp(const Bytes& entityData);
  void PickDropResp(uint16_t errorCode, uint32_t entityId, uint32_t itemID, uint32_t ItemCount);
  void SetFaceResp(uint32_t entityId, uint8_t face);
  void PickupItemResp(uint16_t ecode, uint32_t entityId);
  void PickupItemNotify(uint32_t entityId, uint32_t pickerId);
  void PickingServerItemResp(uint16_t ecode, uint32_t entityId);
  void MoreSpaceActionEventResp(uint32_t mapId, const Bytes& clientActionData);
  void SpaceActionEventResp(uint32_t mapId, const Bytes& clientActionData);
  void SpaceActionEventDebugResp(const Bytes& clientActionData);
  void SpaceNoticeActionResp(uint32_t mapId, uint16_t actionId, const Ref<LuaTable>& table);
  void ShowCombatAttri(const Bytes& combatAttri);
  void OnAvatarSwitch(uint8_t state, uint8_t type);
  void MonkeyUpdateCfgResp(const std::string& fileName);
  void SelfCastSpellResp(uint16_t errorCode, uint16_t skillID, uint32_t targetID);
  void OtherCastSpellResp(uint32_t entityID, uint16_t skillID, uint16_t x, uint16_t z, uint8_t face, uint32_t targetID);
  void FollowerCastSpellResp(uint16_t errorCode, uint32_t attackerID, uint16_t skillID, uint32_t targetID);
  void SpellDamageResp(uint32_t attackerID, uint16_t skillID, uint16_t skillActionID, const Bytes& skillDamageByte);
  void SpellActionResp(const Bytes& pbSpellActionByte);
  void OtherSpellActionResp(const Bytes& pbOtherSpellAction);
  void SpellActionOriginResp(const Bytes& pbSpellActionOrigin);
  void SpellCdChangeResp(const Bytes& pbCdChangeSpells);
  void UpdateSpellsPosCdRateResp(const Bytes& pbUpdateSpellsPosCdRate);
  void SpellSpecialEffectsResp(const Bytes& pbSpellSpecialEffect);
  void BreakSpellResp(uint32_t eid, uint16_t skillID);
  void BulletCollisionResp(uint16_t errorCode, uint32_t id, uint8_t collisionCount);
  // These do nothing, unless the scripts replace them.
  void PulicMailsNotification(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void ChatGetItemResp(const std::string& itemLink, const Bytes& bytes);
  void ReviveSuccessResp();
  void SpellGrassResp(uint8_t type, const Bytes& bytes);
  void SpellTentResp(uint8_t type, const Bytes& bytes);
  void OnTrapTrigger(uint32_t entity_id, uint32_t trap_id, uint8_t state);
  void OnChaosFightResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

 private:
  bool isGhost() const;
  void useAI(int32_t id);
  void makeCompanions();
  void releaseCompanions();
  void showSpiritForm();
  void reportRole();
  void reportRoleLogin() const;
  void prepareToLeaveMap(int32_t mapId);
  void clearStateOfMap();
  void arrive(int32_t mapId, Vec3 place, uint8_t face);

  Ref<PlayerSoundManager> _soundManager;
  Ref<PlayerMusicManager> _musicManager;
  Ref<FindPathComponent> _findPathComponent;
  Ref<PlayerEnterSceneInvincibleManager> _enterSceneInvincibleManager;
  const Ref<List<uint32_t>> _nearest_entity_id_list = make<List<uint32_t>>();
  float timer = 0;  // seconds for which his position is still kept from the server
  bool _isShowFloatBar = false, _isShowPlatform = false;
};
