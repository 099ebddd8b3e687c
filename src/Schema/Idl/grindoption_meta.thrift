namespace netstd grindoption_meta

include "ardo_define.thrift"

struct GrindEntry {
  1: required i32 rate
  2: required ardo_define.RandomOption option
}

struct grindoption_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional list<GrindEntry> grind_entry_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, grindoption_data> infos
}
