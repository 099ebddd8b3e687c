namespace netstd itemgrowth_meta

struct itemgrowth_data {
  1: optional i32 meta_id
  2: optional string itemName
  3: optional string description
  4: optional i32 max_exp
  5: optional i32 acc_exp
  6: optional i32 need_gold
  7: optional i32 need_material_item_meta_id
  8: optional i32 need_material_item_count
  9: optional i32 complete_item_meta_id
  10: optional i32 gold_value
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, itemgrowth_data> infos
}
