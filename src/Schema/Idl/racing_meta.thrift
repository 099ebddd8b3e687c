namespace netstd racing_meta

struct racing_item_info {
  1: optional i32 item_meta_id
  3: optional list<i32> rate
  4: optional string icon_path
  5: optional string use_sound
  6: optional string get_sound
  7: optional list<i32> target_rate
}

struct racing_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional list<racing_item_info> items
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, racing_data> infos
}
