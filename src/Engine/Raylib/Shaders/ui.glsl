// The interface: colour times picture, faded at the edges of the clipping panel.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 3) in vec4 color;
uniform mat4 uWorldToClip;
out vec2 uv_;
out vec4 color_;
out vec2 inClip;

void main()
{
    uv_ = uv;
    color_ = color;
    inClip = (uWorldToClip * vec4(position, 1.0)).xy;
    gl_Position = uViewProjection * vec4(position, 1.0);
}
#else
in vec2 uv_;
in vec4 color_;
in vec2 inClip;
uniform sampler2D uTexture;
uniform vec4 uClip; // centre and half size; a half size below 0 means unclipped
uniform vec2 uSoftness;
uniform bool uHole;    // cut out inside instead of outside
out vec4 pixel;

void main()
{
    pixel = texture(uTexture, uv_) * color_;
#ifdef GREY
    pixel.rgb = vec3(dot(pixel.rgb, vec3(0.30, 0.59, 0.11)));
#endif
    if (uClip.z >= 0.0)
    {
        vec2 inside = uClip.zw - abs(inClip - uClip.xy);
        vec2 fade = clamp(inside / max(uSoftness, vec2(0.0001)), 0.0, 1.0);
        float shown = inside.x < 0.0 || inside.y < 0.0 ? 0.0 : fade.x * fade.y;
        pixel.a *= uHole ? 1.0 - shown : shown;
    }
}
#endif
