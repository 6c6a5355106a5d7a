-- Eve says yes, wants to book another hour, and sees what he does for the wedding.

play("lib/fresh", "Eve")
local marriage = client.PlayerDataManager.Instance.MarryData
meet "both are here"
play("lib/hour", 9)
meet "it is nine o'clock"

tap "Container_hewojiehunba/Button_queding"
see "You are married!"
tap "Book the wedding"
see "Weddings left: 2"
meet "both choose an hour"
meet "he has booked"
expect(function() return marriage.myWeddingInfo.is_booked_wedding end, "his hour on her page")
expect(function() return client.PlayerDataManager.Instance.MailDataManager.NewMailCount == 1 end, "a letter about it")
see "Weddings left: 1"
stage "his hour is booked"
tap "14:00-15:00"
tap "Book it"
tap "OK"
see "Your wedding is booked already"
same(marriage.myWeddingInfo.party_remain_count, 1)
meet "she has tried, too"

client.ExtensionUtil.Show(client.PanelName.MarryInvite)
see "Places left: 3 of 3"
meet "both see the guests"
see "Places left: 2 of 3"
stage "his guest"
meet "she sees whom he has invited"
