/*
 * Turns one artifact's table row and its three counters, for stars, strengthening and fusions,
 * into texts, attribute effects, a score and yes-or-no answers about the next step. The
 * constructor builds the fusion attributes from the row. Later updates store the stars and the
 * strengthening level as plain fields, while the number of fusions goes through a setter that
 * refreshes the weights of those attributes. The other methods compute their result on each call,
 * so they follow the counters without a refresh. What the player owns, and the artifact before
 * this one, are looked up outside the object.
 */
#include "features/artifacts/ArtifactData.h"

#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "features/artifacts/ArtifactDataManager.h"
#include "features/character/RoleAttributeData.h"
#include "items/itemRules.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/growth/artifactHelpers.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

using namespace GameData;
using itemRules::heldByPlayer;

DESCRIBE(ArtifactComposeAttr, ArtifactData)
OPEN_NEW(ArtifactComposeAttr, int32_t, int32_t, float);

// ---- an attribute of fusion

std::string ArtifactComposeAttr::attrName() const {
  GETTER(attrName);
  return battle_attrs_config_helper::GetAttributeName(attrId);
}

bool ArtifactComposeAttr::isComposed() const {
  GETTER(isComposed);
  // Both sides are compared as float because the full weight is stored as one. Reaching it exactly
  // counts as full.
  return maxAdditionValue <= float(totalAdditionValue);
}

std::string ArtifactComposeAttr::composeAttrDes() const {
  GETTER(composeAttrDes);
  constexpr int32_t kNotBegun = 64002;
  // The attribute grows in proportion to its weight. With 250 of 1000 and a full value of 80, the
  // share is 0.25, the value shown is 20 and the percentage is 25.
  const float share = float(totalAdditionValue) / maxAdditionValue;
  const float value = share * attrValue;
  const bool isRate = battle_attrs_config_helper::IsAttrNameWithRate(attrId);
  // Below a weight of 1 a fixed text is used. From 1 on, the weight itself selects the text.
  const int32_t text =
      totalAdditionValue < 1 ? kNotBegun : global_params_helper::GetArtifactQualityLangId(totalAdditionValue);
  return ExtensionUtil::ToLanguage(text, attrName(), isRate ? rateText(value) : fmt("{0:0.###}", value),
                                   fmt("{0:0.###}", share * 100));
}

// ---- currencies

const ArtifactCurrency* ArtifactCurrency::of(int32_t itemId) {
  // The table is static, so the pointers handed out stay valid. The lambdas capture nothing, which
  // lets them convert to plain function pointers, and they read the amount at the time of the
  // call.
  static constexpr ArtifactCurrency kAll[] = {
      {201, "artifact_purple", [] { return PlayerAvatar::Player()->artifact_purple(); }},
      {202, "artifact_orange", [] { return PlayerAvatar::Player()->artifact_orange(); }},
      {203, "artifact_red", [] { return PlayerAvatar::Player()->artifact_red(); }},
      {204, "artifact_pink", [] { return PlayerAvatar::Player()->artifact_pink(); }}};
  const auto found = std::ranges::find(kAll, itemId, &ArtifactCurrency::itemId);
  // A failed search gives the end of the array, which must not be read, so it becomes nullptr
  // here.
  return found == std::end(kAll) ? nullptr : found;
}

// ---- an artifact

ArtifactData::ArtifactData(const Ref<artifact_equip>& row) : _artifactCfg(row) { InitArtifactComposeAttr(); }

int32_t ArtifactData::Id() const {
  GETTER(Id);
  return _artifactCfg->id();
}
int32_t ArtifactData::Type() const {
  GETTER(Type);
  return _artifactCfg->type();
}
int32_t ArtifactData::IconId() const {
  GETTER(IconId);
  return _artifactCfg->icon();
}
int32_t ArtifactData::MaxStrengthLevel() const {
  GETTER(MaxStrengthLevel);
  return _artifactCfg->strengthen_level();
}
Ref<IntIntDictionary> ArtifactData::ActiveCondition() const {
  GETTER(ActiveCondition);
  return _artifactCfg->active_condition();
}

std::string ArtifactData::Name() const {
  GETTER(Name);
  const auto texts = _artifactCfg->name();
  // A row without name texts shows its id instead.
  return texts->size() > 0 ? TessikLanguageUtil::GetContentWithArray(texts) : toText(Id());
}
std::string ArtifactData::ColorName() const {
  GETTER(ColorName);
  return ColorDefine::GetColorHtmlStringByColorId(_artifactCfg->quality(), Name());
}
std::string ArtifactData::ModelPath() const {
  GETTER(ModelPath);
  return IsActive() ? _artifactCfg->look() : _artifactCfg->look_grey();
}

bool ArtifactData::IsActive() const {
  GETTER(IsActive);
  return StarLevel > 0;
}
int32_t ArtifactData::MaxStarLevel() const {
  GETTER(MaxStarLevel);
  const auto stars = _artifactCfg->artifact_attr();
  // The maximum of an empty range is undefined, hence the check of the count. With -1 as the
  // result, no star level lies below the maximum, and CanUpgrade refuses.
  return stars->Count() > 0 ? std::ranges::max(stars->keys) : -1;
}
int32_t ArtifactData::BaseAttribute() const {
  GETTER(BaseAttribute);
  return _artifactCfg->artifact_attr()->TryGetValue(StarLevel);
}
int32_t ArtifactData::StrengthAttribute() const {
  GETTER(StrengthAttribute);
  // The row belongs to the level already reached, not to the next one. Without such a row there is
  // no effect, and 0 stands for that.
  const auto level = artifact_strengthen_helper::GetConfig(Id(), StrengthLevel);
  return level ? level->attr() : 0;
}
Ref<List<int32_t>> ArtifactData::UpgradeStarLevelCondition() const {
  GETTER(UpgradeStarLevelCondition);
  // The cost is filed under the present star: at star 2 the entry with key 2 pays for star 3.
  // Callers read the elements 0 and 1 without checking the size, so a shorter list is treated as
  // no cost.
  const auto cost = _artifactCfg->star_cost()->TryGetValue(StarLevel);
  return cost && cost->size() >= 2 ? cost : nullptr;
}

void ArtifactData::UpdateArtifactData(const Ref<PbArtifactInfo>& artifactInfo) {
  SCRIPTED(UpdateArtifactData, artifactInfo);
  StrengthLevel = int32_t(artifactInfo->strengthen);
  StarLevel = int32_t(artifactInfo->star);
  // This must go through the setter. Writing the stored number directly would leave the weights
  // and IsComposed at their old state.
  ComposeTimes(int32_t(artifactInfo->fusion));
}

bool ArtifactData::IsCloseArtifactPanelCheck() const {
  SCRIPTED(IsCloseArtifactPanelCheck);
  return ofPlayer<ArtifactDataManager>()->IsCloseArtifactPanelCheck();
}

// ---- fusion

void ArtifactData::InitArtifactComposeAttr() {
  for (const auto& [effect, fullWeight] : *_artifactCfg->artifact_fusion_attr()) {
    // One effect can stand for several attributes, given as two parallel lists of ids and values.
    // They all receive the full weight of their effect, but each has its own value.
    const Bonuses bonuses = Bonuses::of(effect).checked();
    for (size_t i = 0; i < bonuses.ids->size(); i++) {
      const int32_t attribute = (*bonuses.ids)[i];
      artifactComposeAttrDict->entries.set(attribute,
                                           make<ArtifactComposeAttr>(attribute, fullWeight, (*bonuses.values)[i]));
    }
  }
}

void ArtifactData::ComposeTimes(int32_t times) {
  SETTER(ComposeTimes, times);
  // The number is stored first because the update reads it from the field.
  ComposeTimes_ = times;
  UpdateArtifactComposeAttr();
}

void ArtifactData::UpdateArtifactComposeAttr() {
  SCRIPTED(UpdateArtifactComposeAttr);
  // Without a fusion there is no row to read, so weights and IsComposed stay as they are.
  if (ComposeTimes_ <= 0) return;
  // The weight in a row is the total after that many fusions. It is therefore assigned and not
  // added, and repeating the same update changes nothing. Attributes that the constructor didn't
  // create are skipped.
  if (const auto step = artifact_fuse_helper::GetConfig(Id(), ComposeTimes_))
    for (const auto& [effect, weight] : *step->fuse_attr_weight()) {
      const auto attributes = attri_effect_helper::GetAttributeIdList(effect);
      for (const int32_t attribute : *attributes)
        if (const auto* known = artifactComposeAttrDict->entries.tryGet(attribute))
          (*known)->totalAdditionValue = weight;
    }
  // Fusion ends where the table does. If the rows run from 1 to 5, then 4 fusions find row 5 and
  // go on, while 5 fusions find no row 6 and are complete.
  IsComposed = !artifact_fuse_helper::GetConfig(Id(), ComposeTimes_ + 1);
}

std::string ArtifactData::ComposeAttributeDes() const {
  GETTER(ComposeAttributeDes);
  std::vector<std::string> lines;
  for (const auto& [attribute, state] : *artifactComposeAttrDict) lines.push_back(state->composeAttrDes());
  return join(lines, "\n");
}

// ---- what can be done now

bool ArtifactData::CanActive() const {
  GETTER(CanActive);
  if (IsActive()) return false;
  // The first condition that can be judged settles the answer, and later ones aren't looked at. An
  // item condition is judged at once, a level condition only if an artifact with the preceding id
  // exists. If none can be judged, the answer is no.
  for (const auto& [kind, value] : *ActiveCondition()) {
    if (kind == ArtifactCondition::Item) return heldByPlayer(value) > 0;
    const auto before = ofPlayer<ArtifactDataManager>()->artifact(Id() - 1);
    if (kind == ArtifactCondition::PreArtifacLevel && before) return before->StrengthLevel >= value;
  }
  return false;
}

bool ArtifactData::CanUpgrade() const {
  GETTER(CanUpgrade);
  if (!IsActive() || StarLevel >= MaxStarLevel()) return false;
  const auto cost = UpgradeStarLevelCondition();
  // A missing cost entry means no, unlike in CanStrength and CanCompose, where a missing cost
  // means that the step is free.
  return cost && heldByPlayer((*cost)[0]) >= (*cost)[1];
}

bool ArtifactData::CanStrength() const {
  GETTER(CanStrength);
  if (!IsActive() || StrengthLevel >= MaxStrengthLevel()) return false;
  const auto next = artifact_strengthen_helper::GetConfig(Id(), StrengthLevel + 1);
  // Only the first entry of the cost is compared below, so an empty cost has to be answered before
  // its keys are read.
  if (!next || next->cost()->Count() == 0) return true;
  const auto* currency = ArtifactCurrency::of(next->cost()->keys[0]);
  // The amount is unsigned and is widened to int64_t, so that a large one can't turn negative in
  // the comparison. An item that is not among the currencies counts as 0 owned.
  return int64_t(currency ? currency->owned() : 0) >= next->cost()->values[0];
}

bool ArtifactData::CanCompose() const {
  GETTER(CanCompose);
  if (!IsActive() || IsComposed) return false;
  const auto next = artifact_fuse_helper::GetConfig(Id(), ComposeTimes_ + 1);
  if (!next || next->cost()->Count() == 0) return true;
  // Fusion is paid with items from the player's holdings, not with the currencies of
  // ArtifactCurrency.
  return heldByPlayer(next->cost()->keys[0]) >= next->cost()->values[0];
}

// ---- attributes

std::string ArtifactData::BaseAttributeDes() const {
  GETTER(BaseAttributeDes);
  constexpr int32_t kActive = 64137, kSleeping = 64138;  // formats for the name and the value
  // The placeholders are passed as their own arguments, so the translated text still contains {0}
  // and {1} for the helpers to fill for each attribute.
  const std::string format = ExtensionUtil::ToLanguage(IsActive() ? kActive : kSleeping, "{0}", "{1}");
  const int32_t present = BaseAttribute(), strength = StrengthAttribute();
  // An artifact without a present effect shows what its first star would give.
  const int32_t shown = present >= 1 ? present : _artifactCfg->artifact_attr()->TryGetValue(1);
  const auto lines = IsActive() && strength > 0
                         ? attri_effect_helper::CombineAttributeDesc(present, strength, format, false)
                         : attri_effect_helper::GetAttributeDescList(shown, format);
  std::string text;  // two attributes on each line
  // Entries with an odd index are indented and end the line. Three entries A, B and C give A and B
  // on the first line and C on the second, without a line break after it.
  for (size_t i = 0; i < lines->size(); i++) text += i % 2 ? "      " + (*lines)[i] + "\n" : (*lines)[i];
  return text;
}

int64_t ArtifactData::Score() const {
  GETTER(Score);
  if (!IsActive()) return 0;
  const int32_t strength = StrengthAttribute();
  // An effect below 1 means no strengthening bonus, so it is not looked up and adds 0.
  return itemRules::fightForceOfEffect(BaseAttribute()) + (strength < 1 ? 0 : itemRules::fightForceOfEffect(strength));
}

}  // namespace Modules::Data
