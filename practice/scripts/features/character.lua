-- What the character sheet leaves to the scripts: what may be worn, and the tips about new titles.

local SHAPE, DRESS_UP, PET = 1, 2, 3

local function sheet() return client.PlayerDataManager.Instance.RoleInfoDataManager end

local function levelOfDressUp(id)
  for _, type in pairs(sheet().RoleDressUpBaseDataDict) do
    for _, dressUp in ipairs(type.DressUpList) do
      if dressUp.DressUpId == id then return dressUp.Level end
    end
  end
  return 0
end

local function levelOfShape(id)
  local shape = sheet().RoleEquipmentDict[id]
  return shape and shape.Level or 0
end

local function isActivePet(id)
  local shape = client.PlayerDataManager.Instance.PetDataManager.PetDataDict[id]
  return shape and shape.IsActive
end

local function canWear(shape)
  local kind, id = shape[1], shape[2]
  return kind == SHAPE and levelOfShape(id) > 0 or kind == DRESS_UP and levelOfDressUp(id) > 0 or
         kind == PET and isActivePet(id) or false
end

LuaShapeManager = { New = function() return { S_GetShapeDressEnableShapeData = canWear } end }

replace("Modules.Mgr.TitleManager.ShowTip", function(_, title)
  client.ExtensionUtil.Show(client.PanelName.TitleObtainTips, title)
end)
replace("Modules.Data.TitleData.CheckNotice", function(titles) return #titles.NewTitleList > 0 end)

-- Here the next realm takes power, and no floors of the tower. So its red dot follows the power, too.
local SHEET = 46
local realms = CSharpGetLuaConfig.GetInstance().S_GetLuaConfigAll "realm"
local canAdvance
canAdvance = replace("Modules.Data.RoleInfoDataManager.CheckRealmNotice", function(self)
  local player = client.PlayerAvatar.Player
  local realm = realms[player.realm]
  return realm ~= nil and player.fight_force >= (realm.fight_need or 0) and canAdvance(self)
end)
local tellRise
tellRise = replace("Modules.Data.FightForceTipManager.AddFightForceChangedTip", function(self)
  tellRise(self)
  client.GameData.Function.CheckNotice(SHEET)
end)
