namespace netstd environment_meta

include "ardo_define.thrift"

struct CameraColorKey {
  1: optional double time
  2: optional double value
  3: optional i32 tangentMode
  4: optional double inTangent
  5: optional double outTangent
}

struct environment_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  11: optional bool bloom
  12: optional double bloomThreshold
  13: optional double bloomIntensity
  14: optional double bloomDistance
  15: optional bool colorFilter
  16: optional double saturation
  17: optional list<CameraColorKey> redColorKeys
  18: optional list<CameraColorKey> greenColorKeys
  19: optional list<CameraColorKey> blueColorKeys
  20: optional string reflectionCubemap
  21: optional ardo_define.Float3 fogColor
  22: optional double fogNear
  23: optional double fogFar
  24: optional ardo_define.Float3 ambientColor
  25: optional double ambientIntensity
  26: optional string skyboxName
  27: optional string bgm
  28: optional string weatherPath
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, environment_data> infos
}
