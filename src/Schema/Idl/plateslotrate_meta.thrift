namespace netstd plateslotrate_meta

include "money_meta.thrift"

struct slotrate_info {
  1: optional i32 rate
  3: optional i32 plateslotoption_meta_id
}

struct plateslotrate_data {
  1: optional i32 Meta_id
  2: optional money_meta.money_type_e cost_Type
  3: optional i32 cost_value
  4: optional list<slotrate_info> ratelist
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, plateslotrate_data> infos
}
