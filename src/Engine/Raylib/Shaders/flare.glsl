// Spots that the sun leaves in the lens: additive discs on the line from the sun through the middle of the picture.
#ifdef VERTEX
layout(location = 0) in vec3 position; // corner of the disc, -1 to 1; its place: 0 at the sun, 1 in the middle
layout(location = 1) in vec2 uv;       // radius as a share of half the picture's height, how sharp its edge is
layout(location = 3) in vec4 color;
uniform vec4 _Color;
out vec3 color_;
out vec3 corner;

void main()
{
    vec4 sun = uViewProjection * vec4(uSunDir, 0.0);
    vec2 at = sun.xy / max(sun.w, 0.001);
    mat4 rows = transpose(uViewProjection);
    vec2 size = vec2(length(rows[0].xyz) / length(rows[1].xyz), 1.0) * uv.x;
    corner = vec3(position.xy, uv.y);
    color_ = color.rgb * color.a * _Color.rgb * _Color.a * (1.0 - smoothstep(0.8, 1.1, max(abs(at.x), abs(at.y))));
    gl_Position = vec4(at * (1.0 - position.z) + position.xy * size, -0.999, 1.0);
}
#else
in vec3 color_;
in vec3 corner;
out vec4 pixel;

void main()
{
    float d = max(0.0, 1.0 - dot(corner.xy, corner.xy));
    pixel = vec4(color_ * mix(d * d * d, min(d * 5.0, 1.0), corner.z), 1.0);
}
#endif
