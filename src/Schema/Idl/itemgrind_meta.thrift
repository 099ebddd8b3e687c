namespace netstd itemgrind_meta

include "money_meta.thrift"

struct itemgrind_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional money_meta.money_type_e need_money_type
  5: optional i32 need_money_value
  6: optional i32 need_item_meta_id
  7: optional i32 need_item_count
  11: optional i32 grind_option_meta_id1
  12: optional i32 grind_option_meta_id2
  13: optional i32 grind_option_meta_id3
  14: optional i32 grind_option_meta_id4
  15: optional i32 grind_option_meta_id5
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, itemgrind_data> infos
}
