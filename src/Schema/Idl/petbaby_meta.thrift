namespace netstd petbaby_meta

struct upgrade_pet_list {
  1: optional i32 result_item_meta_id
  2: optional i32 rate
  3: optional i32 rate_display
}

struct petbaby_data {
  1: optional i32 meta_id
  2: optional string name
  21: optional i32 item_meta_link
  3: optional i32 upgrade_cost_id
  4: optional i32 upgrade_cost_count
  5: optional list<upgrade_pet_list> upgrade_pet_lists
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, petbaby_data> infos
}
