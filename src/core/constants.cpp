/*
 * Registers the descriptions of the constant classes and opens GetMultiModelPostfix of
 * LanguageSetting to scripts.
 */
#include "core/constants.h"

#include "core/EntityPropertyDefine.h"
#include "core/fight_attri_config.h"
#include "core/texts/LanguageSetting.h"
#include "kernel/Method.h"

DESCRIBE(ConfigConst, EntityPropertyDefine, LanguageSetting, PhysicsLayerDefine, ThirdPartyConst)
OPEN_STATIC(LanguageSetting, GetMultiModelPostfix, &LanguageSetting::GetMultiModelPostfix);
