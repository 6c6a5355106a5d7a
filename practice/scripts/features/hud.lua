-- What the HUD leaves to the scripts: presses on the skill buttons, and the count of a combo.

ViewClassDef.SkillView = "ModuleMainUI.SkillView"
ViewClassDef2.SkillView = "features/hud"
SkillView = {}

function SkillView.New()
  local function wire(view)
    for position, item in pairs(view._skillButtonDict) do
      local button = item.node:add("KDummyButton")
      button.clicked:add(function() client.PlayerCommandManager.Instance:PlaySkill(position, 0) end)
    end
  end
  return { S_ParseGameObj = wire }
end

-- Each blow that hurts another creature counts.
ViewClassDef.DamageList = "ModuleMainUI.DamageList"
ViewClassDef2.DamageList = "features/hud"
DamageList = {}

local function countIn(counter)
  local hit, glyphs = client.AttackTypeNew, client.ModuleMainUI.DamageList
  local show
  show = replace("DamageManager.CreateDamageNumber", function(self, position, damage, kind, isPlayer)
    show(self, position, damage, kind, isPlayer)
    if damage < 0 and kind <= hit.ATTACK_SMASH_CRITICAL then self:Hits() end
  end)
  replace("DamageManager.Hits", function()
    counter.Count = counter.Count + 1
    counter:Show()
  end)
  replace("DamageManager.CreateHitsNumber", function(self, view)
    for digit in tostring(view.Count):gmatch("%d") do
      local glyph = self:takeGlyph() or glyphs.AddItem("baoji0", true)
      glyph:SetImage(glyphs.GetImageNumberData("baoji", digit))
      view:AddNumberItem(glyph)
    end
  end)
end

function DamageList.New(node)
  countIn(client.KComponentUtil.GetChildComponent(node, "Container_hits", "ModuleMainUI.HitsCountView"))
  return {}
end
