// Water: two drifting noises give waves, pale lines, foam and the sun's glitter.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 3) in vec4 color;
uniform vec4 uModel[3];
out vec3 place_;
out vec4 color_; // depth, and the direction of the current

void main()
{
    place_ = placed(uModel, vec4(position, 1.0));
    color_ = color;
    gl_Position = uViewProjection * vec4(place_, 1.0);
}
#else
in vec3 place_;
in vec4 color_;
uniform sampler2D uPaint;
uniform vec4 _WaveOffset;
uniform vec4 _Deep, _Edge;
uniform sampler2D _GrabCopyTexture; // what lies behind, as it is on the screen; a single white pixel without a copy
uniform samplerCube uMirrored; // the sky
uniform vec2 uMirrorTurn;      // its turn, and whether there is one
uniform vec4 uFeet[6];         // where people stand, the nearest first
#ifdef PIXEL_LIGHT
const int FEET = 6;
#else
const int FEET = 2;
#endif
out vec4 pixel;

vec3 mirrored(vec3 toEye, vec3 n)
{
    vec3 d = reflect(-toEye, n);
    d.y = abs(d.y) + 0.12; // never the painted ground
    vec2 turn = vec2(cos(uMirrorTurn.x), sin(uMirrorTurn.x));
    vec3 c = texture(uMirrored, vec3(turn.x * d.x - turn.y * d.z, d.y, turn.y * d.x + turn.x * d.z)).rgb;
    return mix(uSky * 1.1, c * c, uMirrorTurn.y);
}

void main()
{
    vec2 current = (color_.gb - 0.5) * 2.0;
    vec4 map = lightMapAt(place_.xz);
    float a = texture(uPaint, place_.xz * 0.06 + current * uTime * -0.05 + _WaveOffset.xy).r;
    float b = texture(uPaint, place_.xz * 0.11 - current * uTime * 0.085 + 0.37 + _WaveOffset.zw).r;
    float wave = a + b - 1.0;

    // teal to edge colour by depth, sky at flat angles
    vec3 toEye = normalize(uCamera - place_);
    vec3 n = normalize(vec3(wave * 0.28, 1.0, (a - b) * 0.28));
    float flatness = 1.0 - max(dot(n, toEye), 0.0);
    flatness = flatness * flatness * flatness;
    float depth = color_.r;
    vec3 c = mix(_Edge.rgb, _Deep.rgb, clamp(depth * 1.3 + wave * 0.25, 0.0, 1.0));
    c *= c;
    c = c * (uSky + uSun * 0.55 * map.r) * 0.9 + c * uLamp * map.a;
    c = mix(c, mirrored(toEye, n), clamp(flatness * 0.75 + 0.05, 0.0, 0.85));
#ifndef PLAIN
    // thin pale lines
    float line = smoothstep(0.045, 0.02, abs(wave - 0.16 + 0.05 * sin(uTime + place_.x))) * 0.35 * (1.0 - depth * 0.5);
    c += line * (uSky * 0.5 + uSun * 0.25 * map.r);

    // foam at the shore: a net with holes, or flat beaches would lie under a white sheet
    float foam = smoothstep(0.80, 0.90, (1.0 - depth) + wave * 0.35
        + 0.04 * sin(uTime * 1.3 + place_.x * 0.8 + place_.z * 0.6));
    if (foam > 0.0)
    {
        float net = texture(uPaint, place_.xz * 0.45 + vec2(uTime * 0.012, wave * 0.1)).r - 0.5;
        foam *= smoothstep(0.05, 0.015, abs(net)) * 0.6;
        c = mix(c, vec3(0.85, 0.92, 0.95) * (uSky + uSun * 0.6 * map.r), foam);
    }

    // glitter: many small sparks where the sun is mirrored, each for a moment
    vec3 between = normalize(toEye + uSunDir);
    float mirror = pow(max(dot(normalize(vec3(wave * 0.4, 1.0, (a - b) * 0.4)), between), 0.0), 28.0);
    if (mirror > 0.02)
    {
        float grain = texture(uPaint, place_.xz * vec2(1.3, 2.1) + vec2(uTime * 0.08, 0.0)).r
            + texture(uPaint, place_.zx * vec2(2.3, 1.5) - vec2(0.0, uTime * 0.11)).r - 1.0;
        c += uSun * map.r * mirror * (0.06 + 1.8 * smoothstep(0.50, 0.62, grain));
    }

    // rings run from the feet of those who wade, and drops fly about them
    for (int i = 0; i < FEET; i++)
    {
        float far = distance(place_.xz, uFeet[i].xz);
        if (uFeet[i].w > 0.0 && far < 1.3 && uFeet[i].y < place_.y - 0.04 && uFeet[i].y > place_.y - 1.0)
        {
            float ring = smoothstep(0.72, 1.0, sin(far * 17.0 - uTime * 7.0 + wave * 3.0)) * smoothstep(1.3, 0.3, far);
            float drops = smoothstep(0.55, 0.30, abs(far - 0.34) * 4.0) * smoothstep(0.08, 0.2, wave);
            c += (ring * 0.5 + drops * 0.8 + smoothstep(0.24, 0.12, far) * 0.35) * (uSky * 0.8 + uSun * 0.35 * map.r + uLamp * map.a * 0.3);
        }
    }
#endif
    pixel = vec4(screen(fogged(c, place_)), 1.0);
    ivec2 copied = textureSize(_GrabCopyTexture, 0);
    if (copied.x > 1)
    {
        // the waves bend what lies in shallow water
        vec3 behind = texture(_GrabCopyTexture, gl_FragCoord.xy / vec2(copied) + vec2(wave, a - b) * 0.012).rgb;
        pixel.rgb = mix(pixel.rgb, behind * mix(vec3(1.0), screen(_Edge.rgb), 0.5), clamp(0.9 - depth * 1.1, 0.0, 0.8) * (1.0 - flatness));
    }
}
#endif
