/*
 * Builds the table of keys that the platform shows to a player at a keyboard, and registers who
 * provides it. The component's start puts the provider into the shared InputMappingClient, and
 * destroy takes it out again. The table is made anew at each request, so its labels follow a
 * change of language.
 */
#include "platform/GoogleInputBehaviour.h"

#include "core/ExtensionUtil.h"

DESCRIBE(InputAction, InputGroup, InputMap, MyInputMappingProvider, GoogleInputBehaviour)

namespace {
struct MappedKey {
  GoogleInputBehaviour::InputEventIds id;
  int32_t keyCode, label;
};

Ref<InputGroup> inputGroup(int32_t label, std::initializer_list<MappedKey> keys) {
  const auto group = make<InputGroup>();
  group->label = ExtensionUtil::ToLanguageNew(label);
  for (const MappedKey& key : keys) {
    const auto action = make<InputAction>();
    action->label = ExtensionUtil::ToLanguageNew(key.label);
    // The id is the enum's own value, so reordering InputEventIds changes the ids the platform
    // sees.
    action->uniqueId = int32_t(key.id);
    action->keyCodes = {key.keyCode};
    group->actions.push_back(action);
  }
  return group;
}
}  // namespace

Ref<InputMap> MyInputMappingProvider::OnProvideInputMap() const {
  SCRIPTED(OnProvideInputMap);
  using enum GoogleInputBehaviour::InputEventIds;
  // Key codes of Android. The keypad's digits follow one another, so Skill1 is 144, the digit 0,
  // and Skill6 is 144 + 5 = 149, the digit 5.
  constexpr int32_t kW = 51, kA = 29, kS = 47, kD = 32, kKeypad = 144;
  const auto map = make<InputMap>();
  map->groups = {
      inputGroup(446011, {{Forward, kW, 446007}, {Left, kA, 446009}, {Back, kS, 446008}, {Right, kD, 446010}}),
      inputGroup(446012, {{Skill1, kKeypad, 446001},
                          {Skill2, kKeypad + 1, 446002},
                          {Skill3, kKeypad + 2, 446003},
                          {Skill4, kKeypad + 3, 446004},
                          {Skill5, kKeypad + 4, 446005},
                          {Skill6, kKeypad + 5, 446006}})};
  map->allowMouseSensitivityAdjustment = true;
  return map;
}

void GoogleInputBehaviour::start() {
  myInputMappingProvider = make<MyInputMappingProvider>();
  eng::single<InputMappingClient>().provider =
      bind(myInputMappingProvider.get(), &MyInputMappingProvider::OnProvideInputMap);
}

void GoogleInputBehaviour::destroy() {
  auto& provider = eng::single<InputMappingClient>().provider;
  // Another component may have registered its provider since. Clearing without this check would
  // take that one away.
  if (provider.target() == myInputMappingProvider.get()) provider = nullptr;
}
