namespace netstd attendance_meta

enum AttendanceType_e {
  _BEGIN = 0
  AttendanceMonth = 1
  AttendanceConsecutively = 7
  AttendanceEvent = 8
  AttendanceReturnEvent = 9
  AttendanceJumpingCharacterEvent = 10
  _END = 11
}

struct attendance_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional i32 attendanceType
  5: optional i16 day
  6: optional i32 mailFormId
  7: optional i32 rewardGroupId
  8: optional i32 rewardGoldMetaId
  9: optional i32 rewardExp
  10: optional i32 reward_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, attendance_data> infos
}
