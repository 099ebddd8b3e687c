// Replaces each channel by its value on a curve, and changes the saturation.
#ifdef VERTEX
out vec2 uv;

void main()
{
    uv = cover();
}
#else
in vec2 uv;
uniform sampler2D _MainTex;
uniform sampler2D _RgbTex, _TargetRgbTex; // the former and the present curves
uniform float _Saturation, _Ratio;
out vec4 pixel;

vec3 curved(sampler2D curves, vec3 color)
{
    vec3 at = (color * 255.0 + 0.5) / 256.0;
    return vec3(texture(curves, vec2(at.r, 0.5)).r, texture(curves, vec2(at.g, 0.5)).g, texture(curves, vec2(at.b, 0.5)).b);
}

void main()
{
    pixel = texture(_MainTex, uv);
    vec3 color = mix(curved(_RgbTex, pixel.rgb), curved(_TargetRgbTex, pixel.rgb), _Ratio);
    pixel.rgb = mix(vec3(dot(color, vec3(0.299, 0.587, 0.114))), color, _Saturation);
}
#endif
