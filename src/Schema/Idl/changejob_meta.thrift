namespace netstd changejob_meta

include "ardo_define.thrift"
include "money_meta.thrift"

struct exSkillInfo {
  1: optional i32 exskill_meta_id
  2: optional i32 needLevel
  3: optional i32 needSkillLevel
}

struct changejob_data {
  1: optional i32 meta_id
  2: optional ardo_define.Milestone milestone
  3: optional string meta_name (text = "meta_name_localkey")
  4: optional i32 meta_name_localkey
  5: optional string meta_note (text = "meta_note_localkey")
  6: optional i32 meta_note_localkey
  7: optional string description (text = "description_localkey")
  8: optional i32 description_localkey
  9: optional ardo_define.JobType_e jobType
  91: optional ardo_define.sex_e sex = ardo_define.sex_e._BEGIN
  10: optional i32 changeJob_NeedSkillPoint
  11: optional i32 changeJob_NeedLevel
  12: optional money_meta.money_type_e reChangeJob_NeedPrice_type
  13: optional i32 reChangeJob_NeedPrice_value
  14: optional string changeJob_ClassIcon
  15: optional string changeJob_Video
  16: optional list<i32> normalSkillList
  18: optional list<exSkillInfo> exSkillList
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, changejob_data> infos
}
