-- Mails of type 0 are listed in the mailbox.
return {
  { id = 2, from = "The warden", title = "Lost and found", txt = "You forgot something in {0}.\\nDon't lose it again!", effective_time = 0, classify = 0 },
  { id = 3, from = "A friend", title = "A letter", txt = "{0}", effective_time = 0, classify = 0 },
  { id = 4, from = "The warden", title = "Your bag was full", txt = "It had no room for this. Make some, and collect it here.", effective_time = 0, classify = 0 },
  { id = 5, from = "The arena", title = "Prizes of the arena", txt = "Your place is {0}. This is what it brings.", effective_time = 0, classify = 0 },
}
