namespace netstd ability_meta

include "ardo_define.thrift"

struct ability_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional ardo_define.StatType_e AbilityType01
  5: optional ardo_define.StatType_e AbilityType02
  6: optional ardo_define.StatType_e AbilityType03
  7: optional ardo_define.StatType_e AbilityType04
  8: optional ardo_define.StatType_e AbilityType05
  21: optional ardo_define.StatType_e AbilityType06
  22: optional ardo_define.StatType_e AbilityType07
  23: optional ardo_define.StatType_e AbilityType08
  24: optional ardo_define.StatType_e AbilityType09
  25: optional ardo_define.StatType_e AbilityType10
  11: optional i32 value01
  12: optional i32 value02
  13: optional i32 value03
  14: optional i32 value04
  15: optional i32 value05
  26: optional i32 value06
  27: optional i32 value07
  28: optional i32 value08
  29: optional i32 value09
  30: optional i32 value10
  16: optional i32 combat_power
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, ability_data> infos
}
