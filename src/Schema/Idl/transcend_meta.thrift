namespace netstd transcend_meta

include "money_meta.thrift"

struct transcend_data {
  1: optional i32 meta_id
  13: optional string meta_name
  2: optional i32 probability
  3: optional i32 need_gold
  4: optional money_meta.money_type_e successionCost_Type
  5: optional i32 successionCost_Value
  6: optional i32 succession_Level
  7: optional i32 Tradable_max_price_rate
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, transcend_data> infos
}
