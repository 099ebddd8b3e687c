// A mirror: what stands before it was drawn from behind, so each pixel finds its picture at its own place, seen from the other side.
#ifdef VERTEX
layout(location = 0) in vec3 position;
uniform vec4 uModel[3];
out vec4 seen_;

void main()
{
    seen_ = uViewProjection * vec4(placed(uModel, vec4(position, 1.0)), 1.0);
    gl_Position = seen_;
}
#else
in vec4 seen_;
uniform sampler2D _MainTex;
uniform vec4 _Place; // what part of the view was drawn: its corner and its size
uniform vec4 _Color; // how the glass looks from afar, and how much of it shows
out vec4 pixel;

void main()
{
    vec2 at = seen_.xy / seen_.w * 0.5 + 0.5;
    pixel = vec4(mix(texture(_MainTex, (vec2(1.0 - at.x, at.y) - _Place.xy) / _Place.zw).rgb, _Color.rgb * (0.85 + 0.3 * at.y), _Color.a), 1.0);
}
#endif
