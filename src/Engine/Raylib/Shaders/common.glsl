// Shared by all sources of the world: light of the hour, fog, the screen's curve, and the light map.
uniform mat4 uViewProjection;
uniform vec3 uSunDir, uSun, uSky, uGround, uLamp, uFog, uFogSun, uCamera;
uniform vec4 uFogRange; // from, 1 / (to - from), most, thins per metre of height
uniform float uTime, uLampsOn, uLowSun;
uniform sampler2D uLightMap; // sun, open sky, low sun, lamps
uniform vec4 uLightMapPlace; // from x and z of the world: scale, then offset

vec3 screen(vec3 c)
{
    c = c * (1.0 + c * 0.12) / (1.0 + c * 0.42);
    return sqrt(clamp(c, 0.0, 1.0));
}

vec4 fogAt(vec3 place)
{
    vec3 ray = place - uCamera;
    float far = length(ray);
    ray /= far;
    float f = clamp((far - uFogRange.x) * uFogRange.y, 0.0, 1.0);
    f = f * (2.0 - f) * uFogRange.z;
    f *= clamp(1.0 - max(place.y, 0.0) * uFogRange.w, 0.25, 1.0);
    float towardsSun = max(dot(ray, uSunDir), 0.0);
    towardsSun *= towardsSun;
    towardsSun *= towardsSun;
    return vec4(mix(uFog, uFogSun, towardsSun), f);
}

vec3 fogged(vec3 c, vec3 place)
{
    vec4 f = fogAt(place);
    return mix(c, f.rgb, f.a);
}

// The direction of a normal; simplified meshes may have some without one.
vec3 unit(vec3 n)
{
    return n / max(length(n), 0.0001);
}

// Its red is the sun as it stands now.
vec4 lightMapAt(vec2 place)
{
    vec4 map = textureLod(uLightMap, place * uLightMapPlace.xy + uLightMapPlace.zw, 0.0);
    return vec4(mix(map.r, map.b, uLowSun), map.gba);
}

// Places a point of a thing that stands in the world: three rows of its matrix.
vec3 placed(vec4 rows[3], vec4 point)
{
    return vec3(dot(rows[0], point), dot(rows[1], point), dot(rows[2], point));
}

// How much shows of something that is seen through: right before the eye nothing, or it would lie over the whole picture.
float sheer(float alpha, vec3 place)
{
    return alpha * mix(smoothstep(1.0, 4.2, distance(place, uCamera)), 1.0, smoothstep(0.35, 1.0, alpha));
}

#ifdef VERTEX
// One triangle that covers the picture; gives the place of this corner in it.
vec2 cover()
{
    vec2 corner = vec2(gl_VertexID == 1 ? 2.0 : 0.0, gl_VertexID == 2 ? 2.0 : 0.0);
    gl_Position = vec4(corner * 2.0 - 1.0, 0.0, 1.0);
    return corner;
}
#endif
