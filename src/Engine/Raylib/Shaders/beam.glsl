// Light that one can see: shafts of sun in dusty air, and pools of light that lie on the ground at night. Additive.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;    // above .5 it shines with the lanterns, else with the sun
layout(location = 3) in vec4 color; // alpha: strength
uniform vec4 uModel[3];
out vec3 color_;

void main()
{
    vec3 place = placed(uModel, vec4(position, 1.0));
    // dust drifts through a shaft, and whoever stands in one doesn't see it
    float dust = 0.88 + 0.12 * sin(uTime * 0.5 + place.x * 0.7 + place.y * 0.35);
    float near = clamp((distance(place, uCamera) - 2.0) * 0.12, 0.0, 1.0);
    vec3 light = uv.x > 0.5 ? vec3(uLampsOn * uLampsOn) : uSun * (dust * near * 0.07);
    color_ = color.rgb * color.a * light;
    gl_Position = uViewProjection * vec4(place, 1.0);
}
#else
in vec3 color_;
out vec4 pixel;

void main()
{
    pixel = vec4(color_, 1.0);
}
#endif
