namespace netstd rootmotion_meta

include "ardo_define.thrift"

struct MotionClips {
  1: optional i32 animIndex
  2: optional i32 frameCount
  3: optional string name
  4: optional list<ardo_define.Float3> listPosition
  5: optional ardo_define.Float3 destination
}

struct RootMotions {
  1: optional string name
  2: optional map<string, MotionClips> mapMotions
  3: optional i16 fps
}
