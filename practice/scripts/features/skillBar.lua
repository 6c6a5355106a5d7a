-- What the slots of the skill bar show, as the client tells it: skill, cool-down in ms, energy from 0 to 1.

local slots = {}
local slide = 0

local function keep(name)
  return function(position, value)
    slots[position] = slots[position] or {}
    slots[position][name] = value
  end
end

local bar = {
  slots = slots,
  S_SetSkillId = keep("skill"),
  S_SkillCoolDown = keep("coolDown"),
  S_SetSkillEp = keep("energy"),
  S_SlideSkillCoolDown = function(left) slide = left end,
  slideCoolDown = function() return slide end,
}

CSharpCallLuaUtils = { GetInstance = function() return bar end }
