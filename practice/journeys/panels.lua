-- The three patterns of panels in the running client: a question, tabs with pages, and a panel of the scripts.

play "lib/fresh"
client.ProgressBar.Instance:CloseImmediate()

local answer
client.ModuleCommonUI.MessageBox.ShowCompleteVersion(true, "A question", "Go on?", function() answer = "yes" end,
                                                     function() answer = "no" end, "Yes", "No", nil, false, true, false)
see "Go on?"
stage "message box"
tap "Yes"
gone "Go on?"
same(answer, "yes")

client.ExtensionUtil.Show(client.PanelName.MyTest, nil)
see "1 / 23"
drag("ScrollPage_panels", -200, 0)
see "2 / 23"
tap "Pet"
see "Pet is 19"
stage "panel browser"
tap "Open"
see "1 / 1"
tap "All"
write("Input_search", "marryd")
tap "MarryDinner"
see "MarryDinner is 109"
tap "Container_PanelBrowser/Button_close"
gone "MarryDinner"

client.ExtensionUtil.Show(9000, "Buy potions")
write("Input_note", "Feed the pet")
tap "Add"
tap "Buy potions"
gone "Buy potions"
see "Feed the pet"
stage "notes"
tap "Container_Notes/Button_close"
gone "Feed the pet"
