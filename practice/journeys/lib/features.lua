-- The buttons of the features:   local features = play "lib/features"   features.open(1)

local features, functions = {}, client.GameData.function_helper
local bars = { "Container_xiapai", "Container_xitong", "Container_xitong2", "Container_xitong2" }
local slots = { "Button_beibao", "Button_zhuangbei", "Button_zuoqi", "Button_fuwen", "Button_lianmeng" }

local function part(path, class)
  local panel = client.PanelManager.Instance:GetPanel(client.PanelName.MainUIField)
  return client.KComponentUtil.GetChildComponent(panel.node, path, "ModuleMainUI." .. class)
end

-- The place of a function in its bar, from 0.
local function indexIn(bar, id)
  return expect(function()
    for i = 1, #bar._functionList do
      if bar._functionList[i].__id == id then return i - 1 end
    end
  end, "a button for the function " .. id)
end

-- The path of a function's button, after turning the page or unfolding the bar if need be.
function features.button(id)
  local location = functions.GetFunction(id).__location
  local path = assert(bars[location], "the function " .. id .. " has no button")
  if location == 1 then
    local bar = part(path, "FunctionNormalView")
    local index = indexIn(bar, id)
    if bar._page ~= index // 5 then
      tap "Toggle_qiehuananniu"
      wait(0.3)  -- the buttons slide
    end
    return path .. "/" .. slots[index % 5 + 1]
  end
  if location == 4 then
    return path .. "/item2_" .. indexIn(part(path, "FunctionActivityFunctionView"), id) .. "/Button_gongneng"
  end
  local bar = part(path, "FunctionItemBar")
  local index = indexIn(bar, id)
  if location == 3 and index > 1 and not bar._showShrink then tap "Button_suoqi" end
  return path .. "/item_" .. index .. "/Button_gongneng"
end

-- A function without a button stands in the list of one, by itself or as a signpost.
local function lineFor(id)
  for _, group in ipairs { 170, 4500, 4501, 5503, 8900 } do
    local lines = functions.GetTabList(group, false)
    for i = 1, #lines do
      local line = lines[i]
      if line.__id == id or line.__panel == -2 and line.__args[1] == tostring(id) then return line end
    end
  end
  error("the function " .. id .. " has no button")
end

function features.open(id)
  if functions.GetFunction(id).__location > 0 then return tap(features.button(id)) end
  local line = lineFor(id)
  tap(features.button(line.__em))
  tap(client.ExtensionUtil.LuaToLanguage(line.__name, {}))
end

-- A picture, once the icons have loaded.
function features.shoot(name)
  wait(0.3)
  stage(name)
end

-- Taps what closes a panel.
function features.leave(button, panel)
  tap(button)
  expect(function() return not client.PanelManager.Instance:IsPanelShowing(panel) end, "the end of the panel " .. panel)
end

-- Leaves a feature that has the tab bar.
function features.back()
  tap "Button_fanhui"
  gone "Button_fanhui"
end

-- Right after a level that opens a function: its icon pops up, and flies into its slot.
function features.watchOpening()
  see "Unlocked!"
  wait(0.5)
  stage "unlocked"
  gone "Unlocked!"
  wait(0.8)
  stage "flying"
  gone "Container_FunctionOpenEffectPanel"
end

return features
