namespace netstd socketitem_meta

include "ardo_define.thrift"

enum socketitem_equip_type {
  _BEGIN = 0
  weapon = 1
  equipment = 2
  accessory = 3
}

struct random_itemset_info {
  1: optional i32 itemset_meta_id
  2: optional i32 itemset_name_value
  3: optional i32 display_count
}

struct awakenitem_material_item {
  1: optional i32 item_meta_id
  11: optional ardo_define.Milestone milestone
  2: optional i32 item_count
  3: optional i32 item_grade
  4: optional i32 item_level
  5: optional list<random_itemset_info> random_itemset_infos
  6: optional i32 awake_name_id
}

struct socketitem_data {
  1: optional i32 meta_id
  2: optional string itemName
  3: optional string description
  4: optional socketitem_equip_type type
  5: optional i32 awakeitem_need_gold
  6: optional list<awakenitem_material_item> awakenitem_material_items
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, socketitem_data> infos
}
