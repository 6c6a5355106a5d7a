-- Letters with presents: one is read, emptied and thrown away while another one arrives.

play "lib/fresh"
local features = play "lib/features"
local mailbox = client.PlayerDataManager.Instance.MailDataManager

server.letter("Come to the fair!", { [8201] = 2 })
server.refuse("ACTION_READ_MAIL_REQ", 253)
features.open(2)
see "Find friends"
tap "ScrollView_menuList/mask/content/item_1"
see "A letter"
answered()
tap "A letter"  -- the server has refused to open it before
see "Come to the fair!"
stage "a letter"
tap "Button_lingqu"
expect(function() return mailbox.NewMailCount == 0 end, "it is emptied")
stage "emptied"

tap "Toggle_xuanze"
server.letter("The fair is over.", { [8202] = 1 })
see "The fair is over."
stage "another one"
tap "Button_shanchu"
expect(function() return #mailbox.MailDataList == 1 end, "only the ticked one goes")
see "The fair is over."
same(mailbox.NewMailCount, 1)
tap "Button_yijianlingqu"
expect(function() return mailbox.NewMailCount == 0 end, "nothing waits")

-- Ticks serve for what is done with them, and not for the letter that comes next.
tap "Toggle_quanxuan"
tap "Button_lingqu"
server.letter("The next fair is in May.", { [8202] = 1 })
see "The next fair is in May."
tap "Button_lingqu"
expect(function() return mailbox.NewMailCount == 0 end, "the new letter is emptied")
tap "Toggle_quanxuan"
tap "Button_lingqu"
tap "Button_shanchu"
see "No mail."

-- A double click throws away one letter, not the next one, too.
for _, words in ipairs { "The first prize!", "Second thoughts" } do server.letter(words) end
see "Second thoughts"
wait(0.5)
doubleTap "Button_shanchu"
answered()
same(#mailbox.MailDataList, 1)
tap "Button_shanchu"
see "No mail."

-- On a slow line he taps on until he sees that his letter is gone, ticked or not. The next one stays.
local line = client.TessikEngine.RPC.ServerProxy.Instance
for _, isTicked in ipairs { false, true } do
  for _, words in ipairs { "Never read", "Read long ago" } do server.letter(words) end
  see "Read long ago"
  wait(0.5)
  if isTicked then tap "Toggle_xuanze" end
  local delete = placeOf "Button_shanchu"
  line.pauseHandleData = true
  for _ = 1, 3 do
    hold(delete, 0.1)
    wait(0.15)
  end
  line.pauseHandleData = false
  expect(function() return #mailbox.MailDataList == 1 end, "the first one gone")
  hold(delete, 0.1)
  answered()
  same(#mailbox.MailDataList, 1)
  tap(delete)
  see "No mail."
end

-- As he reaches for "Delete", a new letter takes the place of the one that he reads.
server.letter "Once upon a time"
see "Once upon a time"
wait(1)
local delete = placeOf "Button_shanchu"
server.letter "News from the fair!"
see "News from the fair!"
wait(0.15)
hold(delete, 0.3)
answered()
same(#mailbox.MailDataList, 2)
for left = 1, 0, -1 do  -- what his own deeds bring up needn't wait
  hold("Button_shanchu", 0.2)
  expect(function() return #mailbox.MailDataList == left end, "letters left: " .. left)
  wait(0.25)
end

-- What a full bag has no room for comes by letter, and stays there until there is some.
local RUSTY_SWORD = 1000011
server.give(RUSTY_SWORD, 19)
see "Your bag is full. The rest comes by letter."
tap "Your bag was full"
see "It had no room for this."
server.give(RUSTY_SWORD, 1)
wait(0.5)
same(mailbox.NewMailCount, 1)  -- the same letter takes it
stage "a full bag"
tap "Button_lingqu"
see "Your bag is full."
same(mailbox.NewMailCount, 1)
server.spend(RUSTY_SWORD, 10)
tap "Button_lingqu"
expect(function() return mailbox.NewMailCount == 0 end, "the rest is in the bag")
features.back()
