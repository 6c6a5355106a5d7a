-- `event`: a row of event_cnds, and how often.
return {
}
