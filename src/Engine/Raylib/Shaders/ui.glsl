// The interface: colour times picture; with CLIP faded at the edges of the clipping panel.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 3) in vec4 color;
out vec2 uv_;
out vec4 color_;
#ifdef CLIP
uniform mat4 uWorldToClip;
out vec2 inClip;
#endif

void main()
{
    uv_ = uv;
    color_ = color;
#ifdef CLIP
    inClip = (uWorldToClip * vec4(position, 1.0)).xy;
#endif
    gl_Position = uViewProjection * vec4(position, 1.0);
}
#else
in vec2 uv_;
in vec4 color_;
uniform sampler2D uTexture;
out vec4 pixel;
#ifdef CLIP
in vec2 inClip;
uniform vec4 uClip; // centre and half size
uniform vec2 uSoftness;
uniform bool uHole; // cut out inside instead of outside

float shown()
{
    vec2 inside = uClip.zw - abs(inClip - uClip.xy);
    vec2 fade = clamp(inside / max(uSoftness, vec2(0.0001)), 0.0, 1.0);
    float share = inside.x < 0.0 || inside.y < 0.0 ? 0.0 : fade.x * fade.y;
    return uHole ? 1.0 - share : share;
}
#endif

void main()
{
    pixel = texture(uTexture, uv_) * color_;
#ifdef GREY
    pixel.rgb = vec3(dot(pixel.rgb, vec3(0.30, 0.59, 0.11)));
#endif
#ifdef CLIP
    pixel.a *= shown();
#endif
}
#endif
