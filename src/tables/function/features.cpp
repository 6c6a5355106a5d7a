#include "tables/function/features.h"

#include "core/services.h"
#include "engine/Engine.h"
#include "kernel/Method.h"
#include "net/Entity.h"

namespace GameData {

FeatureServices& features() { return eng::single<FeatureServices>(); }

ICheckLimit* limitsOfPlayer() { return cast<ICheckLimit>(core::services().player().get()); }
bool hasAttribute(int32_t attrId) {
  const auto player = limitsOfPlayer();
  return player && player->GetAttribute(attrId) == 1;
}

Ref<Object> playerData() { return features().playerData(); }
Ref<Object> playerData(std::string_view member) { return ask<Ref<Object>>(playerData(), member); }

void storeNotice(int32_t functionId, bool isNotice) {
  ask<Value>("FunctionData", "UpdateFunctionNotice", functionId, isNotice);
}

Value askMember(const Ref<Object>& of, std::string_view member, std::initializer_list<Value> arguments) {
  for (const Type* type = &of->type(); type; type = type->base())
    if (const Method* method = type->method(member)) return (*method)(of.get(), {arguments.begin(), arguments.size()});
  return getMember(*of, member);
}

}  // namespace GameData
