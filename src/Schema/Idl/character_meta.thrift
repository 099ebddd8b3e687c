namespace netstd character_meta

include "ardo_define.thrift"

struct item {
  1: optional i32 item_meta_id
  2: optional i16 counts
}

struct PreviewCostumeInfo {
  1: optional i32 group_num
  2: optional i32 costume_meta_id
}

struct SelectEquip {
  1: optional i32 group_num
  2: optional i32 item_meta_id
}

struct character_data {
  1: optional i32 meta_id
  3: optional ardo_define.Milestone milestone
  13: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  131: optional i32 meta_name_localkey
  14: optional string meta_note (text = "meta_note_localkey", dropped = "true")
  141: optional i32 meta_note_localkey
  2: optional ardo_define.JobType_e jobType
  12: optional i32 order
  4: optional i32 gold
  6: optional i16 hairColor
  7: optional i16 skinColor
  11: optional i16 eyeColor
  9: optional list<item> items
  17: optional i32 unit_meta_id
  18: optional bool open
  20: optional double targetDistance = 5.0
  21: optional double targetAngle = 120.0
  22: optional double lockOn_minDistance = 1.0
  31: optional ardo_define.sex_e sex = ardo_define.sex_e.male
  32: optional string selectAnimation
  33: optional string selectSound
  34: optional string previewSkill
  35: optional list<PreviewCostumeInfo> previewCostumeinfos
  36: optional ardo_define.Role_e role1
  37: optional ardo_define.Role_e role2
  41: optional ardo_define.WeaponType_e weapon_type1
  42: optional ardo_define.WeaponType_e weapon_type2
  43: optional list<i32> initial_skills
  44: optional list<SelectEquip> select_equips
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, character_data> infos
}
