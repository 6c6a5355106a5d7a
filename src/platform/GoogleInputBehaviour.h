#pragma once
#include "engine/Component.h"
#include "platform/InputMapping.h"

// The keys of the game, labelled in the language of the moment.
class MyInputMappingProvider : public Object {
  CLASS(MyInputMappingProvider, Object);
  Ref<InputMap> OnProvideInputMap() const;
};

// Offers them to the platform for as long as it lives.
class GoogleInputBehaviour : public eng::Component {
  CLASS(GoogleInputBehaviour, eng::Component);
  NESTED_ENUM(InputEventIds, int32_t, Forward, Back, Left, Right, Skill1, Skill2, Skill3, Skill4, Skill5, Skill6);
  FIELD(0, Ref<MyInputMappingProvider>, myInputMappingProvider);
  void start() override;
  void destroy() override;
};
