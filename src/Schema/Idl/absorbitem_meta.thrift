namespace netstd absorbitem_meta

include "ardo_define.thrift"
include "item_meta.thrift"

struct absorbitem_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string Description
  4: optional ardo_define.ItemGrade_e item_grade
  41: optional item_meta.EquipGroupType_e equipgroup_type
  5: optional i32 item_meta_material_id
  6: optional i32 material_item_count
  7: optional i32 need_gold
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, absorbitem_data> infos
}
