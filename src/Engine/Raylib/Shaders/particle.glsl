// Particles: their shapes are drawn here, unless the material has a picture.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv; // the whole number before the place tells the shape
layout(location = 3) in vec4 color;
out vec3 place_;
out vec2 uv_;
out vec4 color_;

void main()
{
    place_ = position;
    uv_ = uv;
    color_ = color;
    gl_Position = uViewProjection * vec4(position, 1.0);
}
#else
in vec3 place_;
in vec2 uv_;
in vec4 color_;
uniform sampler2D _MainTex;
uniform vec4 _Color, _ClipSpaceBoxMin, _ClipSpaceBoxMax;
uniform float _TexPower;
out vec4 pixel;

float shape(int kind, vec2 p)
{
    float d = length(p);
    float soft = max(0.0, 1.0 - d * d);
    if (kind == 0)
        return soft * soft;
    if (kind == 1) // a spark: bright core, thin cross
        return soft * soft * soft + max(0.0, 1.0 - abs(p.x) * 14.0 - abs(p.y)) + max(0.0, 1.0 - abs(p.y) * 14.0 - abs(p.x));
    if (kind == 2)
        return smoothstep(0.16, 0.0, abs(d - 0.8));
    if (kind == 3) // a leaf: pointed at both ends
        return smoothstep(0.0, 0.08, 0.42 * (1.0 - p.y * p.y) - abs(p.x));
    if (kind == 5) // a chip of stone: five uneven sides
        return smoothstep(0.0, 0.05, 0.74 - d * cos(mod(atan(p.x, p.y) + 0.3, 1.2566) - 0.6283) * (1.0 + 0.16 * p.x));
    float a = abs(fract(atan(p.x, p.y) / 6.2831853 * 5.0) - 0.5) * 2.0;
    return smoothstep(0.0, 0.08, mix(0.42, 0.96, a) - d);
}

void main()
{
    int kind = int(uv_.x);
    vec2 p = vec2(fract(uv_.x), uv_.y);
#ifdef PICTURE
    pixel = texture(_MainTex, p) * color_ * _Color;
#else
    pixel = vec4(color_.rgb, color_.a * min(shape(kind, p * 2.0 - 1.0), 1.0)) * _Color;
    if (kind == 3) // one half of a leaf lies in its own shade, and a rib parts them
        pixel.rgb *= p.x < 0.47 ? 1.12 : p.x < 0.53 ? 0.62 : 0.84;
#endif
    if (kind == 5) // its facets
        pixel.rgb *= p.y > 0.42 + 0.25 * (p.x - 0.5) ? (p.x < 0.55 ? 1.25 : 0.95) : 0.66;
    pixel.rgb *= _TexPower;
    if (_ClipSpaceBoxMin != _ClipSpaceBoxMax
        && (any(lessThan(place_.xy, _ClipSpaceBoxMin.xy)) || any(greaterThan(place_.xy, _ClipSpaceBoxMax.xy))))
        discard;
}
#endif
