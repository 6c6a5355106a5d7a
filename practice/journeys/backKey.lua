-- The back key closes one thing at a time, what lies on top first, and at last asks whether to quit.

play "lib/fresh"
local features = play "lib/features"
local panels, BAG, DUNGEONS, MORE = client.PanelManager.Instance, 1, 7, 5503
local function isOpen() return panels:IsPanelShowing(client.PanelName.Bag) end
local question = "Do you want to quit"

features.open(MORE)
see "Rename"
client.GameData.function_helper.Navigate(client.GameData.function_helper.GetFunction(DUNGEONS), {})
see "Entries left today"
wait(0.5)
press "Escape"  -- the hall hides the list
gone "Entries left today"
see "Rename"
press "Escape"
gone "Rename"

features.open(BAG)
expect(isOpen, "the bag")
tap "Button_baoshi"
see "Gem bonus"
press "Escape"
gone "Gem bonus"
same(isOpen(), true)
press "Escape"
expect(function() return not isOpen() end, "the end of the bag")

-- The question takes every tap, and a second Escape is its Cancel.
press "Escape"
see(question)
stage "the last question"
tap { x = 60, y = 50 }
wait(0.5)
same(isOpen(), false)
press "Escape"
gone(question)

-- Enter sends; a text that is too long scrolls in its field, and Ctrl+A selects it.
tap "Container_liaotian0"
tap "ToggleGroup_menu/Toggle_1"
local FIELD = "Container_liaotianfasong/Container_liaotianshurukuang/Container_inputHint"
write(FIELD, "This is a long line that goes on beyond the end")
stage "a long line"
press "LeftControl+A"
stage "all of it selected"
press "Backspace"
write("Container_liaotianfasong/Container_liaotianshurukuang/Input_input", "Good evening")
press "Return"
see "Good evening"
