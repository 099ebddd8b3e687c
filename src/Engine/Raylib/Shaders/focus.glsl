// Smears what lies nearer or farther than the point of focus, as a wide lens does.
#ifdef VERTEX
out vec2 uv;

void main()
{
    uv = cover();
}
#else
in vec2 uv;
uniform sampler2D _MainTex;
uniform sampler2D _CameraDepthTexture;
uniform vec4 _Focus; // distance, how far around it all is sharp, the camera's near and far plane
out vec4 pixel;

const int TAPS = 22;
const float WIDEST = 0.013; // of the picture's height

float smear(vec2 at)
{
    float depth = texture(_CameraDepthTexture, at).r;
    float metres = _Focus.z * _Focus.w / (_Focus.w - depth * (_Focus.w - _Focus.z));
    float off = abs(metres - _Focus.x) - _Focus.y;
    return clamp(off / max(metres, 0.1), 0.0, 1.0);
}

void main()
{
    vec2 size = vec2(textureSize(_MainTex, 0));
    float own = smear(uv);
    vec4 sum = texture(_MainTex, uv);
    float weight = 1.0;
    for (int i = 1; i <= TAPS; i++)
    {
        float turn = float(i) * 2.3999632, reach = sqrt(float(i) / float(TAPS));
        vec2 at = uv + vec2(cos(turn), sin(turn)) * reach * own * WIDEST * vec2(size.y / size.x, 1.0);
        // what is sharp does not bleed into what is not
        float share = smoothstep(0.0, 0.15, smear(at));
        sum += texture(_MainTex, at) * share;
        weight += share;
    }
    pixel = sum / weight;
}
#endif
