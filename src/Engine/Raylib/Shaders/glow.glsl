// Glow round lanterns, and fireflies: additive discs that face the camera.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;     // corner of the disc, -1 to 1
layout(location = 2) in vec3 normal; // radius, how far it flies about, its own phase
layout(location = 3) in vec4 color;
uniform vec4 uModel[3];
uniform vec3 uRight, uUp;
out vec3 color_;
out vec2 corner;

void main()
{
    corner = uv;
    vec3 p = placed(uModel, vec4(position, 1.0));
    float flicker = 0.92 + 0.08 * sin(uTime * 5.0 + p.x * 3.0 + p.z);
    if (normal.y > 0.0)
    {
        float t = uTime * 0.35 + normal.z * 6.28;
        p += vec3(sin(t), sin(t * 1.7 + 1.0) * 0.5, cos(t * 0.9)) * normal.y;
        flicker = pow(max(0.0, sin(uTime * 1.1 + normal.z * 40.0)), 0.6);
    }
    vec3 ray = p - uCamera;
    float far = length(ray);
    p -= ray / far * min(0.25, far * 0.2);
    p += (uRight * corner.x + uUp * corner.y) * normal.x;
    color_ = color.rgb * color.a * flicker * (1.0 - 0.7 * clamp((far - uFogRange.x) * uFogRange.y, 0.0, 1.0));
    gl_Position = uViewProjection * vec4(p, 1.0);
}
#else
in vec3 color_;
in vec2 corner;
out vec4 pixel;

void main()
{
    float d = max(0.0, 1.0 - dot(corner, corner));
    pixel = vec4(color_ * (d * d * d * uLampsOn * 0.55), 1.0);
}
#endif
