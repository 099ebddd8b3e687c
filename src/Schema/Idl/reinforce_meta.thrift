namespace netstd reinforce_meta

include "money_meta.thrift"

struct levelinfo {
  1: optional i32 level
  2: optional i32 success_rate
  21: optional i32 event_rate
  3: optional i32 material_count
  4: optional money_meta.money_type_e money_type
  5: optional i32 money_value
  6: optional i32 protection_item_meta_id
  7: optional i32 protection_item_count
  8: optional i32 ability_meta_id
  9: optional money_meta.money_type_e relocate_money_type
  10: optional i32 relocate_money_value
  11: optional i32 Tradable_max_price_add
}

struct reinforce_data {
  1: optional i32 meta_id
  2: optional list<levelinfo> levelinfos
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, reinforce_data> infos
}
