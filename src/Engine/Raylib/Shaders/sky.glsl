// Sky: one of two painted cubes, or a mix of both, always farther than everything else.
#ifdef VERTEX
layout(location = 0) in vec3 position;
uniform float _Rotation;
out vec3 direction;

void main()
{
    float a = radians(_Rotation);
    direction = vec3(cos(a) * position.x - sin(a) * position.z, position.y, sin(a) * position.x + cos(a) * position.z);
    gl_Position = (uViewProjection * vec4(position * 100.0 + uCamera, 1.0)).xyww;
}
#else
in vec3 direction;
uniform samplerCube _Tex, _Tex2;
uniform vec4 _Tint, _Tint2;
uniform float _Exposure, _BlendCubemaps;
out vec4 pixel;

void main()
{
    vec3 c = texture(_Tex, direction).rgb * _Tint.rgb;
    if (_BlendCubemaps > 0.0)
        c = mix(c, texture(_Tex2, direction).rgb * _Tint2.rgb, _BlendCubemaps);
    pixel = vec4(c * _Exposure, 1.0);
}
#endif
