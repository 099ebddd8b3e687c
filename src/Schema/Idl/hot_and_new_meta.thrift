namespace netstd hot_and_new_meta

struct Entry {
  1: optional i32 index
  2: optional string name (text = "name_localkey")
  3: optional i32 name_localkey
  4: optional bool show_event
  5: optional string start_date
  6: optional string end_date
  7: optional string image
  8: optional string link
  9: optional string memo
}

struct EntryList {
  1: optional list<Entry> entries
}
