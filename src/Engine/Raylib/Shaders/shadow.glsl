// Shadow of a unit, seen from above: flattened along the sun to the height of its feet. A low sun would draw limbs out to threads.
// PATCH is flat and lies at the height of the feet, many in one draw.
// NEAR is the shade right at the feet, which is there without any sun: round patches on each other, in the picture's green.
// LEVEL writes how high the feet stand, in the picture's blue, for boards and stairs: the shade is on those that carry them.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 2) in vec3 normal;
layout(location = 4) in vec4 joints;
uniform vec4 uBones[192];
uniform vec4 uShadowPlace;
uniform vec3 uFeet;
uniform float uShadowLevel;
out float level;

void main()
{
    vec4 rows[3];
    int first = int(joints.x) * 3;
    for (int i = 0; i < 3; i++)
        rows[i] = uBones[first + i];
    // A little stouter than the body, or legs would fall between the picture's pixels and the unit would seem to float.
    vec3 place = placed(rows, vec4(position + normal * 0.04, 1.0));
#ifdef PATCH
    float feet = place.y;
#else
    float feet = uFeet.y;
#endif
    vec2 flat_ = place.xz - uSunDir.xz / max(uSunDir.y, 0.45) * max(place.y - feet, 0.0);
    level = (feet - uShadowLevel) / 32.0 + 0.5;
    gl_Position = vec4((flat_ * uShadowPlace.x + uShadowPlace.yz) * 2.0 - 1.0, 0.0, 1.0);
}
#else
in float level;
out vec4 pixel;

void main()
{
#ifdef NEAR
    pixel = vec4(0.0, 0.3, 0.0, 1.0);
#elif defined(LEVEL)
    pixel = vec4(0.0, 0.0, level, 1.0);
#else
    pixel = vec4(1.0, 0.0, level, 1.0);
#endif
}
#endif
