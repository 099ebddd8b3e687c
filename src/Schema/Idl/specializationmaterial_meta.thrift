namespace netstd specializationmaterial_meta

struct specializationmaterial_data {
  1: optional i32 meta_id
  2: optional i32 material_item_meta_id_1
  3: optional i32 material_item_count_1
  4: optional string material_item_name_1
  5: optional i32 material_item_meta_id_2
  6: optional i32 material_item_count_2
  7: optional string material_item_name_2
  8: optional i32 material_item_meta_id_3
  9: optional i32 material_item_count_3
  10: optional string material_item_name_3
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, specializationmaterial_data> infos
}
