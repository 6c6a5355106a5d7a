-- `type`: 1 items, 2 equipment. Below the second level of equipment there is a third.
return {
}
