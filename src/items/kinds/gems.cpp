/*
 * Supplies the properties of gems, with GemData for a kind and GemItemInfo for an owned stack.
 * Level, type and effect come from the row in item_gem, while the name, icon, texts and stack size
 * are looked up as common item data under the id of that gem row. Description and Story both go
 * through GetDesc, which fills their texts from GetEffectList and GetInlayParts. A stack reaches
 * its kind through CreateItemData, but reads its own type, level and effects straight from the gem
 * table.
 */
#include "items/kinds/gems.h"

#include "core/ExtensionUtil.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/growth/ultraHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/shop/mall_helper.h"
#include "tables/system/global_params_helper.h"

DESCRIBE(GemData, GemItemInfo)

using GameData::attri_effect_helper;
using GameData::global_params_helper;
using GameData::item_helper;
using GameData::mall_helper;

// ---- GemData

Ref<GameData::item_gem> GemData::gemRow() const {
  // Looked up on first use and then kept. A null result is not remembered, so the next call
  // searches again.
  if (!gemRow_) gemRow_ = GameData::item_gem_helper::GetCfgData(Id());
  return gemRow_;
}

Ref<GameData::item_common> GemData::commonRow() const { return item_helper::GetItemConfig(gemRow()->id()); }

std::string GemData::Name() const {
  GETTER(Name);
  return item_helper::GetItemName(gemRow()->id()).str();
}
int32_t GemData::Type() const {
  GETTER(Type);
  return BagItemType::Gem;
}
int32_t GemData::Icon() const {
  GETTER(Icon);
  return item_helper::GetIcon(gemRow()->id());
}
int32_t GemData::Quality() const {
  GETTER(Quality);
  return item_helper::GetQuality(gemRow()->id());
}
std::string GemData::Description() const {
  GETTER(Description);
  return GetDesc(itemRules::kDescription);
}
std::string GemData::Story() const {
  GETTER(Story);
  return GetDesc(itemRules::kStory);
}

std::string GemData::GetDesc(int32_t field) const {
  SCRIPTED(GetDesc, field);
  // Id 0 means the row has no text for this field. Leaving here also avoids building parameters
  // that nothing would use.
  const int32_t text = itemRules::textIdOf(commonRow()->desc(), field);
  if (text == 0) return "";
  if (field == itemRules::kStory) return TessikLanguageUtil::GetContentWithParams(text, GetInlayParts());
  // Other fields have no parameters to fill in, so they come out empty even where the row names a
  // text.
  if (field != itemRules::kDescription) return "";
  const auto effects = GetEffectList();
  return TessikLanguageUtil::GetContentWithParams(text, Ref<AnyList>(effects));
}

std::string GemData::Channel() const {
  GETTER(Channel);
  return ExtensionUtil::ToLanguage(commonRow()->channel());
}
ItemPrice GemData::BuyPrice() const {
  GETTER(BuyPrice);
  return mall_helper::GetItemPriceByItemId(gemRow()->id());
}
int64_t GemData::StackCount() const {
  GETTER(StackCount);
  return 1;
}
void GemData::StackCount(int64_t value) { SETTER(StackCount, value); }
int64_t GemData::MaxStackCount() const {
  GETTER(MaxStackCount);
  // A row with a stack size of 0 counts as 1, while 99 stays 99: the result is at least 1.
  return std::max(commonRow()->stack(), 1);
}
int32_t GemData::UsageLevelRequired() const {
  GETTER(UsageLevelRequired);
  // The gem's own level doubles as the level needed to use it, so a level 5 gem asks for 5.
  return gemRow()->gem_level();
}
bool GemData::CanInlay() const {
  GETTER(CanInlay);
  return true;
}
bool GemData::IsBind() const {
  GETTER(IsBind);
  return false;
}
bool GemData::IsForbid() const {
  GETTER(IsForbid);
  return false;
}

Ref<List<std::string>> GemData::GetEffectList() const {
  SCRIPTED(GetEffectList);
  const auto row = gemRow();
  const auto effects = make<List<int32_t>>(std::vector{row->attri_effect_id()});
  // Types 3 and 4 can have a second effect, chosen by type and level. The value -1 stands for no
  // extra effect, and it must not reach the list of effect ids.
  const bool hasExtraEffect = row->gem_type() == 3 || row->gem_type() == 4;
  const int32_t extra =
      hasExtraEffect ? GameData::ultra_equipment_helper::GetUltraGemAttr(row->gem_type(), row->gem_level()) : -1;
  if (extra != -1) effects->items.push_back(extra);
  return attri_effect_helper::GetAttributeDescListByEffectList(effects, "{0} +{1}");
}

std::string GemData::GetInlayParts() const {
  SCRIPTED(GetInlayParts);
  // The gem type picks the list of parts. Parts named A and B come out as "A,B", in the order of
  // that list.
  const auto parts = global_params_helper::GetGemInlayParts()->entries[gemRow()->gem_type()];
  std::vector<std::string> names;
  for (int32_t part : *parts) names.push_back(global_params_helper::GetEquipTypeName(part));
  return join(names, ",");
}

ItemPrice GemData::SellPrice() const {
  GETTER(SellPrice);
  return nullptr;
}
Ref<IntIntDictionary> GemData::UseLimit() const {
  GETTER(UseLimit);
  return nullptr;
}
Ref<IntIntDictionary> GemData::UseEffect() const {
  GETTER(UseEffect);
  return nullptr;
}
Ref<IntIntDictionary> GemData::UpgradeNeedMaterialNum() const {
  GETTER(UpgradeNeedMaterialNum);
  return nullptr;
}
Ref<IntIntDictionary> GemData::DecomposeMaterialValue() const {
  GETTER(DecomposeMaterialValue);
  return nullptr;
}

// ---- GemItemInfo

Ref<GameData::item_gem> GemItemInfo::gemRow() const { return GameData::item_gem::table[Id()]; }

Ref<BaseItemData> GemItemInfo::CreateItemData() {
  SCRIPTED(CreateItemData);
  return make<GemData>(Id());
}
int32_t GemItemInfo::SubType() const {
  GETTER(SubType);
  return gemRow()->gem_type();
}
int32_t GemItemInfo::Level() const {
  GETTER(Level);
  return gemRow()->gem_level();
}
Ref<List<std::string>> GemItemInfo::effectList() const {
  GETTER(effectList);
  // Describes the row's own effect alone. The extra one of types 3 and 4 appears in
  // GemData::GetEffectList, which also puts a space before the plus sign.
  return attri_effect_helper::GetAttributeDescList(gemRow()->attri_effect_id(), "{0}+{1}");
}
