return {
  { id = 6, from = "The registrar", title = "Your wedding is booked", txt = "It is today at {0}:00. Invite your guests!", effective_time = 0, classify = 0 },
  { id = 10, from = "The registrar", title = "Your marriage is over", txt = "{0} has parted from you.", effective_time = 0, classify = 0 },
}
