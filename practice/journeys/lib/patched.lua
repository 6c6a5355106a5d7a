-- A start after `pack --publish` (docs/content.md): the patches have renamed an item.

play "lib/login"
same(client.GameData.item_helper.GetItemName(7), "Healing Draught")
stage "patched name read"
