namespace netstd awakenitem_meta

struct awakenitem_material_item {
  1: optional i32 item_meta_id
  2: optional i32 item_count
  3: optional i32 item_grade
  4: optional i32 item_level
}

struct awakenitem_data {
  1: optional i32 meta_id
  2: optional string itemName
  3: optional string description
  4: optional i32 awakeitem_need_gold
  5: optional list<awakenitem_material_item> awakenitem_material_items
  6: optional list<i32> awakenitem_skills
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, awakenitem_data> infos
}
