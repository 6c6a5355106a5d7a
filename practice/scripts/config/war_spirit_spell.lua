-- No war spirit lends skills here.
return {}
