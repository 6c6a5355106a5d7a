/*
 * Reads the keyboard at each update and turns it into walking, skills, the fight mode, announced
 * keys and shortcuts. Global::EnableOnlineKeyboardManager hangs Update in or takes it out,
 * provided that the configuration allows the keyboard at all. Walking is left to MovementKeys,
 * which calls back UpdateMoveState and DisableMove. The other steps ask the engine for keys
 * themselves and act on the player or send events.
 */
#include "combat/movement/OnlineKeyboardManager.h"

#include "combat/skills/SkillManager.h"
#include "core/Global.h"
#include "core/texts/TessikStringUtils.h"
#include "engine/Input.h"
#include "engine/ui/typing.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/functions/function_helper.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "storage/SystemConfig.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/widgets/input/MarketNumberInputView.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(OnlineKeyboardManager)

static eng::KeyCode keyAfter(eng::KeyCode first, int32_t places) { return eng::KeyCode(int32_t(first) + places); }

// Text fields switch the keys off while one types. It stands here because the core doesn't know the game.
void Global::EnableOnlineKeyboardManager(bool enable) {
  SCRIPTED_STATIC(Global, EnableOnlineKeyboardManager, enable);
  struct Setting {
    std::string value;
  };
  std::string& setting = eng::single<Setting>().value;
  // The value is kept after the first reading; an empty one is looked up again at the next call.
  if (setting.empty()) setting = SystemConfig::GetValueInCfg("OpenKeyboardInput");
  if (setting != "1") return;
  // Released in either case, so enabling twice still leaves a single registration.
  OnlineKeyboardManager::Instance()->Release();
  if (enable) OnlineKeyboardManager::Instance()->Register();
}

void OnlineKeyboardManager::Register() {
  SCRIPTED(Register);
  TessikWorld::RegisterUpdate<OnlineKeyboardManagerUpdateDelegate>("OnlineKeyboardManager.Update",
                                                                   bind(this, &OnlineKeyboardManager::Update));
}

void OnlineKeyboardManager::Release() {
  SCRIPTED(Release);
  TessikWorld::UnregisterUpdate("OnlineKeyboardManager.Update", bind(this, &OnlineKeyboardManager::Update));
  // Without this a key held at that moment would leave the stick pushed, as no further update
  // would centre it.
  letGo();
}

void OnlineKeyboardManager::Update() {
  SCRIPTED(Update);
  // Runs at each update while he types, but only the first one finds keys to let go.
  if (eng::isTyping()) return letGo();
  UpdateMove();
  UpdateSkill();
  UpdateKeyEvents();
  UpdateKey2Function();
}

void OnlineKeyboardManager::UpdateMove() {
  SCRIPTED(UpdateMove);
  readKeys(10);
}

void OnlineKeyboardManager::UpdateMoveState() {
  SCRIPTED(UpdateMoveState);
  hearStick();
}

void OnlineKeyboardManager::DisableMove() {
  SCRIPTED(DisableMove);
  centreStick();
}

bool OnlineKeyboardManager::CheckAvatar() const {
  SCRIPTED(CheckAvatar);
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  return player && player->skillManager;
}

// A number that is typed into one casts no skills.
static bool isKeypadOpen() {
  if (PanelManager::Instance()->IsPanelShowing(PanelName::NumberInput)) return true;
  return !UIManager::Instance()->UIRoot()->below<ModuleMarket::MarketNumberInputView>().empty();
}

void OnlineKeyboardManager::UpdateSkill() {
  SCRIPTED(UpdateSkill);
  // CheckAvatar has to pass before the lines below, which use the player and his skillManager
  // without asking again.
  if (!eng::input().anyKeyDown() || !CheckAvatar() || isKeypadOpen()) return;
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  // Positions count from 1, so the key 0 plays position 1 and the key 5 position 6. Several digits
  // pressed in the same frame are each played.
  for (int32_t digit = 0; digit <= 5; digit++)
    if (eng::input().keyDown(keyAfter(eng::KeyCode::Digit0, digit)))
      player->skillManager->PlaySkill(player->skillManager->GetSkillIDByPos(digit + 1), 0);
  if (!eng::input().keyDown(eng::KeyCode::Space)) return;
  const int32_t mode = player->fight_ai_mode();
  // kTemporaryManual counts as fighting too, so Space leads from there to kFree and not back to
  // kAutoFight.
  const bool fights = mode == PlayerAvatar::kAutoFight || mode == PlayerAvatar::kTemporaryManual;
  player->fight_ai_mode(fights ? PlayerAvatar::kFree : PlayerAvatar::kAutoFight);
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_FIGHT_MODE_BTN);
}

// Unlike UpdateSkill this doesn't ask isKeypadOpen, as an open keypad is just what needs these
// keys.
void OnlineKeyboardManager::UpdateKeyEvents() {
  SCRIPTED(UpdateKeyEvents);
  using enum eng::KeyCode;
  if (!eng::input().anyKeyDown()) return;
  const auto announce = [](eng::KeyCode key) {
    if (eng::input().keyDown(key)) EventDispatcher::TriggerEvent(MainUIEvents::INPUT_KET_CODE, int32_t(key));
  };
  // Both rows of digits are announced under their own codes, so a listener has to know Digit7 and
  // Keypad7 alike.
  for (const eng::KeyCode zero : {Digit0, Keypad0})
    for (int32_t digit = 0; digit <= 9; digit++) announce(keyAfter(zero, digit));
  for (const eng::KeyCode key : {Backspace, KeypadEnter, Return}) announce(key);
}

void OnlineKeyboardManager::UpdateKey2Function() {
  SCRIPTED(UpdateKey2Function);
  using GameData::function_helper;
  if (!eng::input().key(eng::KeyCode::LeftControl) || !CheckAvatar()) return;
  // The shortcuts are stored by the name of the key, hence the walk through the names of the enum.
  // Left Ctrl is held as well, so it is looked up like the others.
  for (const EnumType::Entry& key : enumTypeOf(eng::KeyCode()).entries()) {
    if (!eng::input().key(eng::KeyCode(key.value))) continue;
    const std::string* id = GetKey2FunctionDic()->entries.tryGet(std::string(key.name));
    // The dictionary holds the function's id as text: an entry "B" with "12" leads to function 12.
    // A key without an entry gives no function and is passed over.
    const auto function = id ? function_helper::GetFunction(parse<int32_t>(*id)) : nullptr;
    if (function && function_helper::IsOpen(function, false, false))
      function_helper::Navigate(function, make<List<std::string>>());
  }
}

OnlineKeyboardManager::Shortcuts OnlineKeyboardManager::GetKey2FunctionDic() {
  SCRIPTED(GetKey2FunctionDic);
  if (!m_key2FunctionDic)
    m_key2FunctionDic = TessikStringUtils::Convert2StringDict(GameData::global_params_helper::GetGlobalParam(5607));
  return m_key2FunctionDic;
}
