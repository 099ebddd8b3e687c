// Plain colour times picture, and the coloured areas on the ground that announce blows.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 3) in vec4 color;
uniform vec4 uModel[3];
out vec3 place_;
out vec2 uv_;
out vec4 color_;

void main()
{
    place_ = placed(uModel, vec4(position, 1.0));
    uv_ = uv;
    color_ = color;
    gl_Position = uViewProjection * vec4(place_, 1.0);
}
#else
in vec3 place_;
in vec2 uv_;
in vec4 color_;
uniform sampler2D _MainTex;
uniform vec4 _Color, _OutLineColor, _ClipParams, _BlindColor;
uniform vec4 _BlindLerpParams; // 1 bright to -1 dark, two unused, and how dark at most
uniform float _GradationBlendWeight, _Alpha, _TexPower;
out vec4 pixel;

void main()
{
    pixel = texture(_MainTex, uv_) * color_ * _Color;
    pixel.rgb = mix(pixel.rgb, _OutLineColor.rgb, _GradationBlendWeight) * _TexPower;
    pixel.rgb = mix(pixel.rgb, _BlindColor.rgb, _BlindLerpParams.w * (0.5 - 0.5 * _BlindLerpParams.x));
#ifdef GUIDE
    // a bright rim, and a fill that grows to it until the blow lands; u runs from 0 inside to 1 at the rim
    float r = uv_.x, thin = max(fwidth(r) * 2.0, 0.012), grown = 1.0 - _GradationBlendWeight;
    float rim = smoothstep(1.0 - thin * 3.0, 1.0 - thin * 2.0, r);
    float front = smoothstep(grown - thin * 4.0, grown, r) * step(r, grown);
    pixel = _Color * vec4(1.0, 1.0, 1.0, (r < grown ? 0.95 : 0.38) + 0.25 * r * r);
    pixel = mix(pixel, vec4(_OutLineColor.rgb, 0.95), max(rim, front * 0.7));
#endif
#ifdef CUTOFF
    if (distance(place_.xz, _ClipParams.xz) < _ClipParams.w)
        discard;
#endif
    pixel.a *= _Alpha;
}
#endif
