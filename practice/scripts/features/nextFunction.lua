-- The tip that names the next function to open. The client shows the level; the icon and the name are shown here.

ViewClassDef.FunctionOpenTips = "ModuleMainUI.FunctionOpenTips"
ViewClassDef2.FunctionOpenTips = "features/nextFunction"
FunctionOpenTips = {}

local function bind(view)
  local parts = client.KComponentUtil
  view._level = parts.AddChildComponent(view.node, "Container_level", "ArtisticNumberList")
  view._level:Init("Container_num", "Image_digit", 2)
  local icon = parts.AddChildComponent(view.node, "Container_icon", "IconContainer")
  local name = parts.GetChildComponent(view.node, "Label_txtName", "eng.Text")
  replace("ModuleMainUI.FunctionOpenTips.SetIcon", function(self)
    icon:SetIcon(self._function.__icon, 0)
    name.text = client.ExtensionUtil.LuaToLanguage(self._function.__name, {})
  end)
end

function FunctionOpenTips.New() return { S_ParseGameObj = bind } end
