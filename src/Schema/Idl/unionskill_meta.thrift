namespace netstd unionskill_meta

include "money_meta.thrift"

enum EquipSlotType_e {
  Slot_1 = 0
  Slot_2 = 1
  Slot_3 = 2
}

struct unionskill_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey")
  3: optional i32 meta_name_localkey
  4: optional string meta_note (text = "meta_note_localkey")
  5: optional i32 meta_note_localkey
  6: optional EquipSlotType_e equip_slot
  7: optional string unionskill_icon
  8: optional i32 unionskill_openlevel
  81: optional i32 unionskill_equiplevel
  9: optional money_meta.money_type_e cost_type
  10: optional i32 cost_value
  11: optional i32 ability_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, unionskill_data> infos
}
