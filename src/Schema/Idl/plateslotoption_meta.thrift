namespace netstd plateslotoption_meta

include "ardo_define.thrift"

struct slotoption_info {
  1: optional ardo_define.ItemGrade_e grade
  2: optional i32 abilitypackage_meta_id
}

struct plateslotoption_data {
  1: optional i32 Meta_id
  2: optional string Name (text = "Name_localkey", dropped = "true")
  21: optional i32 Name_localkey
  3: optional ardo_define.ItemGrade_e slot_grade
  4: optional list<slotoption_info> optionlist
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, plateslotoption_data> infos
}
