// A ring that runs over the whole picture and bends it.
#ifdef VERTEX
out vec2 uv;

void main()
{
    uv = cover();
}
#else
in vec2 uv;
uniform sampler2D _MainTex;
uniform vec4 _RippleParams0; // centre, and how much smaller than the picture the ring is
uniform vec4 _RippleParams1; // power, unused, turn in degrees
out vec4 pixel;

void main()
{
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 way = (uv - _RippleParams0.xy) * vec2(size.x / size.y, 1.0);
    float ring = length(way) * _RippleParams0.w;
    float turn = radians(_RippleParams1.z) * 0.1;
    vec2 bend = mat2(cos(turn), sin(turn), -sin(turn), cos(turn)) * normalize(way + 0.00001);
    float wave = sin(ring * 6.2831853) * smoothstep(1.0, 0.4, ring);
    pixel = texture(_MainTex, uv - bend * wave * _RippleParams1.x * 0.12);
}
#endif
