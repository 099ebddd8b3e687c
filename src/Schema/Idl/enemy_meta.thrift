namespace netstd enemy_meta

include "unit_meta.thrift"

struct enemy_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional list<unit_meta.UnitType_e> enumys
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, enemy_data> infos
}
