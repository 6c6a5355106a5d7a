#include "protocol/pets.h"

DESCRIBE(PbPetHideInfo, PbPetOutboundInfo, PbPetBaseInfo, PbPetChangelingInfo, PbPetChangelingList, PbMythFight,
         PbMythEquip, PbMythWear, PbMythData)
