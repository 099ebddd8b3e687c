// Buildings and plants. Light is computed per pixel on a graphics card (PIXEL_LIGHT), else per vertex.
uniform float _Alpha;
uniform vec4 _ClipParams;           // see FADE
uniform vec4 _TopPosition, _BottomPosition, _FadeBlendEndPosition;
uniform float _EmissivePower;
uniform vec4 _RimColor;
uniform float _RimPower;
uniform float _LeafCut;             // metres before the eye in which no leaves are drawn

vec3 lit(vec3 place, vec3 n, vec4 color, vec2 extra)
{
    float ao = color.a;
    vec3 a = color.rgb * color.rgb;
    vec4 map = lightMapAt(place.xz + n.xz * 0.7);
    float sunlit = mix(map.r, 1.0, clamp((place.y - 2.0) * 0.22, 0.0, 1.0));
    float d = smoothstep(-0.12, 0.75, dot(n, uSunDir)) * sunlit;
    vec3 ambient = mix(uGround, uSky, n.y * 0.5 + 0.5) * ao;
    float own = extra.x < 0.25 ? extra.x * 4.0 : 0.0;
    float lamp = max(map.a * clamp(1.25 - place.y * 0.16, 0.0, 1.0), own);
    vec3 c = a * (ambient + uSun * d * (0.35 + 0.65 * ao) + uLamp * lamp * (0.5 + 0.5 * ao));

#ifndef PLAIN
    // leaves, known by their sway, let the sun shine through
    float s = max(0.0, dot(normalize(place - uCamera), uSunDir));
    c += (a * 0.5 + color.rgb * vec3(0.16, 0.20, 0.10)) * uSun * 0.9 * step(0.001, extra.y)
        * (0.08 + 0.52 * s * s) * ao * ao * sunlit;
#endif

    // lanterns (above .75) and windows (above .25)
    vec3 shine = extra.x > 0.75
        ? a * vec3(2.4, 1.02, 0.9)
        : vec3(1.55, 0.82, 0.28) * (1.15 - 0.5 * ao + 0.35 * color.g);
    // fire (about .8) burns by day, too
    bool fire = extra.x > 0.75 && extra.x < 0.9;
    if (fire)
        shine = a * vec3(2.8, 1.6, 1.3);
    c = mix(c, shine, fire ? 1.0 : step(0.25, extra.x) * uLampsOn);
    c += a * _EmissivePower + _RimColor.rgb * _RimPower * 0.4;
    return screen(fogged(c, place));
}

// How much of a thing that appears from one end to the other is there already.
float shown(vec3 place)
{
    float alpha = _Alpha;
#ifdef FADE
    vec3 along = _BottomPosition.xyz - _TopPosition.xyz;
    float size = max(dot(along, along), 0.0001);
    float here = dot(place - _TopPosition.xyz, along) / size;
    float clip = dot(_ClipParams.xyz - _TopPosition.xyz, along) / size;
    float end = dot(_FadeBlendEndPosition.xyz - _TopPosition.xyz, along) / size;
    alpha *= _ClipParams.w * clamp((here - clip) / max(end - clip, 0.001), 0.0, 1.0);
#endif
    return alpha;
}

#if defined(CARRIES) && defined(PLAIN)
#undef CARRIES
#endif

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv; // glow, sway
layout(location = 2) in vec3 normal;
layout(location = 3) in vec4 color;
uniform vec4 uModel[3];
#ifdef TRODDEN
uniform vec4 uFeet[6]; // where people stand, and how far they press down what grows there
#endif

#ifdef PIXEL_LIGHT
out vec3 place_;
out vec3 normal_;
out vec4 color_;
out vec2 extra_;
#else
out vec3 color_;
out float shown_;
#endif
#ifdef FADE
out vec4 there_; // the place, and how high it lies above the thing's foot
#endif
#ifdef CARRIES
out vec4 floor_; // the place, and whether one could stand there
#endif

void main()
{
    vec3 place = placed(uModel, vec4(position, 1.0));
    vec3 n = placed(uModel, vec4(normal, 0.0));
#ifndef STILL
    float t = uTime * (uv.x > 0.75 && uv.x < 0.9 ? 7.0 : 1.7) + place.x * 0.35 + place.z * 0.27;
    place += vec3(sin(t) + 0.4 * sin(t * 2.3 + place.y), 0.35 * sin(t * 1.6 + 1.0), cos(t * 0.8) * 0.6) * uv.y;
#endif
#if defined(TRODDEN) && !defined(PLAIN)
    for (int i = 0; i < 6; i++)
        place.y = mix(min(place.y, uFeet[i].y + 0.02), place.y, smoothstep(0.6, 1.0, distance(place.xz, uFeet[i].xz) / max(uFeet[i].w, 0.001)));
#endif
#ifdef PIXEL_LIGHT
    place_ = place;
    normal_ = n;
    color_ = color;
    extra_ = uv;
#else
    color_ = lit(place, unit(n), color, uv);
    shown_ = shown(place);
#endif
#ifdef FADE
    there_ = vec4(place, place.y - uModel[1].w + (uv.y > 0.001 ? 9.0 : 0.0));
#endif
#ifdef CARRIES
    floor_ = vec4(place, unit(n).y);
#endif
    gl_Position = uViewProjection * vec4(place, 1.0);
#ifndef FADE
    // leaves right before the eye would hide what goes on: the near plane cuts them away, of large ones nearly all; wood stays
    float before = gl_Position.w - _LeafCut;
    if (before < 0.0 && uv.y > 0.001 && place.y > uCamera.y - 2.0)
        gl_Position.z = before * 30.0 - gl_Position.w;
#endif
}
#else
out vec4 pixel;

#ifdef FADE
in vec4 there_;

void draw(vec3 color, float alpha)
{
    alpha = sheer(alpha, there_.xyz);
#ifdef ROOTED
    // who runs against a tree that is seen through has to see it: the foot of its trunk stays, but for right before the eye
    float foot = (1.0 - smoothstep(0.7, 1.5, there_.w)) * smoothstep(1.2, 2.4, distance(there_.xyz, uCamera));
    alpha = max(alpha, foot * step(0.001, alpha) * _Alpha);
#endif
    if (alpha < 0.01)
        discard; // what doesn't show hides nothing
    pixel = vec4(color, alpha);
}
#elif defined(CARRIES)
// Boards and stairs show who stands on them, though not those on other floors.
in vec4 floor_;
uniform sampler2D uShadows;
uniform vec4 uShadowPlace;
uniform vec3 uShadowColor;
uniform float uShadowLevel;

void draw(vec3 color, float alpha)
{
    if (floor_.w > 0.8)
    {
        vec3 shadow = texture(uShadows, floor_.xz * uShadowPlace.x + uShadowPlace.yz).rgb;
        float off = abs(floor_.y - uShadowLevel - (shadow.b - 0.5) * 32.0);
        float sun = clamp(dot(uSun, vec3(0.33)), 0.0, 1.0) * 0.35;
        float dark = min(0.6, shadow.g * 0.75 + shadow.r * sun) * uShadowPlace.w * (1.0 - smoothstep(0.25, 0.45, off));
        color *= mix(vec3(1.0), uShadowColor, dark);
    }
    pixel = vec4(color, alpha);
}
#else
void draw(vec3 color, float alpha)
{
    pixel = vec4(color, alpha);
}
#endif

#ifdef PIXEL_LIGHT
in vec3 place_;
in vec3 normal_;
in vec4 color_;
in vec2 extra_;

void main()
{
    draw(lit(place_, unit(normal_), color_, extra_), shown(place_));
}
#else
in vec3 color_;
in float shown_;

void main()
{
    draw(color_, shown_);
}
#endif
#endif
