namespace netstd sound_meta

enum LoopType_e {
  _BEGIN = 0
  True = 1
  False = 2
  _END = 3
}

struct sound_data {
  1: optional i32 meta_id
  22: optional i16 index
  3: optional LoopType_e loopType
  33: optional string path
  4: optional string description
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, sound_data> infos
}
