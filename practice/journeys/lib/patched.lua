-- A start after `pack --publish` (docs/content.md): the patches have renamed an item, and a script of theirs says so.

play "lib/title"
tap "News"
see "New: the Healing Draught."
stage "patched news read"
