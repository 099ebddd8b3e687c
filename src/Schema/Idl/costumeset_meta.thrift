namespace netstd costumeset_meta

struct set_level_info {
  1: optional i32 set_level
  2: optional i32 ability_meta_id
}

struct costumeset_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey")
  3: optional i32 meta_name_localkey
  4: optional string meta_note
  5: optional list<i32> costume_list
  6: optional list<set_level_info> ability_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, costumeset_data> infos
}
