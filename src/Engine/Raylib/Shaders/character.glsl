// People and wild things. Light is computed per pixel on a graphics card (PIXEL_LIGHT), else per vertex.
uniform vec4 _CustomColor1, _CustomColor2, _CustomColor3; // hair, skin, iris; alpha 0 keeps what is painted
uniform vec4 _PaintedColor1, _PaintedColor2, _PaintedColor3;
uniform vec4 _AmbientAndLightMapShadow;                   // colour of the surroundings, share of the sun
uniform vec4 _CustomLightDirAndIntensity, _CustomLightColor;
uniform vec4 _RimColor;
uniform float _RimPower, _HitPower, _Cutoff, _Alpha, _FxIntensity, _MainTexIntensity, _ConditionPower;
uniform vec3 uRight, uUp;
uniform sampler2D _ConditionMatCap, _MatRim;
uniform float uLampShare; // lamplight that reaches the place where it stands

vec3 lit(vec3 place, vec3 n, vec4 color, vec2 extra)
{
    float ao = color.a;
    vec3 a = color.rgb * color.rgb * (_MainTexIntensity / 1.1); // 1.1 is as painted
    vec3 toEye = normalize(uCamera - place);
    float sunlit = 0.12 + 0.88 * _AmbientAndLightMapShadow.w;
    vec3 sunDir = uSunDir;
    vec3 sun = uSun;
    if (_CustomLightDirAndIntensity.w > 0.0) // the light of its own area
    {
        sunDir = normalize(_CustomLightDirAndIntensity.xyz);
        sun = _CustomLightColor.rgb * _CustomLightDirAndIntensity.w;
    }
    float nl = dot(n, sunDir);
    float d = smoothstep(-0.05, 0.42, nl) * sunlit;
    vec3 ambient = mix(uGround, uSky, n.y * 0.5 + 0.5) * _AmbientAndLightMapShadow.rgb * (0.45 + 0.55 * ao);
    vec3 c = a * (ambient + sun * d * (0.4 + 0.6 * ao) + uLamp * uLampShare * (0.7 + 0.3 * n.y));

    // a bright rim on the side of the light, and one for hits from all sides
    float rim = 1.0 - max(dot(n, toEye), 0.0);
    float flash = rim * rim;
    rim = flash * flash;
#ifndef NO_RIM
    c += (sun * 0.55 + uSky * 0.5) * rim * smoothstep(-0.25, 0.55, nl + n.y * 0.3) * (0.3 + 0.7 * sunlit) * ao;
#endif
    // Pale skin and hair in a low sun keep their hue and form: the brightest colour bends before the screen cuts it off.
    float top = max(max(c.r, c.g), c.b);
    float over = max(top - 0.8, 0.0);
    c *= 1.0 - over * over / ((over + 1.1) * max(top, 0.8));

    vec2 ball = vec2(dot(n, uRight), dot(n, uUp)) * 0.49 + 0.5;
    if (_RimPower > 0.0)
        c += _RimColor.rgb * textureLod(_MatRim, ball, 0.0).rgb * min(_RimPower, 1.2) * (0.06 + 0.94 * flash);
    c += vec3(_HitPower) * (0.3 + 0.7 * flash);
    if (_ConditionPower > 0.0)
        c += textureLod(_ConditionMatCap, ball, 0.0).rgb * _ConditionPower;

    // glowing parts; those of animated equipment swell and fade
    float glow = extra.x * (1.0 + _FxIntensity * (0.5 + 0.5 * sin(uTime * 3.0 + place.y * 4.0)));
    c = mix(c, a * (1.6 + uLampsOn), min(glow, 1.0) * max(uLampsOn, 0.55));
    return screen(fogged(c, place));
}

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv; // glow, sway
layout(location = 2) in vec3 normal;
layout(location = 3) in vec4 color;
layout(location = 4) in vec4 joints; // two bones, and the mark that a player's colour replaces
layout(location = 5) in vec4 weights;
#ifdef SKINNED
uniform vec4 uBones[192];
#else
uniform vec4 uModel[3];
#endif

#ifdef PIXEL_LIGHT
out vec3 place_;
out vec3 normal_;
out vec4 color_;
out vec2 extra_;
#else
out vec3 color_;
#endif
#ifdef CUTOFF
out vec3 grain_; // a place on the thing itself, for dissolving it
out vec3 there_;
#endif

const vec3 SKIN = vec3(0.984, 0.702, 0.514);

vec3 painted()
{
    float mark = joints.z;
    vec4 own = mark < 0.5 ? vec4(0.0) : mark < 1.5 ? _CustomColor1 : mark < 2.5 ? _CustomColor2 : _CustomColor3;
    if (mark > 1.5 && mark < 2.5) own.rgb = own.a > 0.0 && own.a < 0.9 ? SKIN - own.rgb : SKIN + own.rgb; // a player's skin is so much lighter than this, or darker
    vec3 was = mark < 1.5 ? _PaintedColor1.rgb : mark < 2.5 ? _PaintedColor2.rgb : _PaintedColor3.rgb;
    if (own.a == 0.0) return color.rgb;
    // All three channels give way together: cut off one by one, blond turns into lemon. Hair leaves room for the sun.
    vec3 c = color.rgb * own.rgb / max(was, vec3(0.02)) * (mark < 1.5 ? 0.85 : 1.0);
    return c / max(1.0, max(c.r, max(c.g, c.b)));
}

void main()
{
    vec4 p = vec4(position, 1.0);
    vec4 rows[3];
#ifdef SKINNED
    int first = int(joints.x) * 3;
    int second = int(joints.y) * 3;
    for (int i = 0; i < 3; i++)
        rows[i] = uBones[first + i] * weights.x + uBones[second + i] * weights.y;
#else
    rows = uModel;
#endif
    vec3 place = placed(rows, p);
    vec3 n = placed(rows, vec4(normal, 0.0));
#ifdef CUTOFF
    grain_ = position;
    there_ = place;
#endif
#ifdef PIXEL_LIGHT
    place_ = place;
    normal_ = n;
    color_ = vec4(painted(), color.a);
    extra_ = uv;
#else
    color_ = lit(place, unit(n), vec4(painted(), color.a), uv);
#endif
    gl_Position = uViewProjection * vec4(place, 1.0);
}
#else
out vec4 pixel;

// What the card takes for the front is the inside: of a skirt that flies up, or a sleeve.
#ifdef CUTOFF
in vec3 grain_;
in vec3 there_;

void draw(vec3 color)
{
    vec3 cell = floor(grain_ * 28.0);
    float alpha = sheer(_Alpha, there_);
    if (alpha < 0.01 || fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453) < _Cutoff)
        discard;
    pixel = vec4(color, alpha);
}
#else
void draw(vec3 color)
{
    pixel = vec4(color, _Alpha);
}
#endif

#ifdef PIXEL_LIGHT
in vec3 place_;
in vec3 normal_;
in vec4 color_;
in vec2 extra_;

void main()
{
    vec3 n = unit(normal_);
    draw(lit(place_, gl_FrontFacing ? -n : n, vec4(color_.rgb, gl_FrontFacing ? color_.a * 0.5 : color_.a), extra_));
}
#else
in vec3 color_;

void main()
{
    draw(gl_FrontFacing ? color_ * 0.6 : color_);
}
#endif
#endif
