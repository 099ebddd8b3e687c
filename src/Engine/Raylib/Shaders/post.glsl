// What happens to a finished picture: BRIGHT and BLUR prepare the glow of bright places, else all effects in one pass.
// Only those that are switched on are compiled into it, since each touches every pixel.
#ifdef VERTEX
out vec2 uv;

void main()
{
    uv = cover();
}
#else
in vec2 uv;
uniform sampler2D uPicture;
uniform sampler2D uGlow;
uniform vec2 uStep;
uniform vec4 uBloom;     // tint times intensity, threshold
uniform vec3 uRadial;    // centre, amount
uniform vec2 uContrast;  // brightness, contrast
uniform vec4 uTint;      // its colour, strength of the look-up pictures
uniform sampler2D uLookup, uLookupBefore;
uniform vec2 uLookupSize; // slices of the pictures, 0 for none
uniform float uLookupBlend;
uniform vec3 uFilmBlack, uFilmWhite, uFilmGamma;
uniform vec4 uGlass;     // its colour, share of the light it takes
uniform vec3 uPhoto;     // where the edges begin to darken and are dark, share of grey
out vec4 pixel;

vec3 looked(sampler2D table, float slices, vec3 c)
{
    if (slices < 2.0)
        return c;
    float blue = c.b * (slices - 1.0);
    float slice = floor(blue);
    vec2 place = vec2((c.r * (slices - 1.0) + 0.5) / (slices * slices), 1.0 - (c.g * (slices - 1.0) + 0.5) / slices);
    vec3 a = texture(table, place + vec2(slice / slices, 0.0)).rgb;
    vec3 b = texture(table, place + vec2(min(slice + 1.0, slices - 1.0) / slices, 0.0)).rgb;
    return mix(a, b, blue - slice);
}

void main()
{
#if defined(BRIGHT)
    vec3 c = texture(uPicture, uv).rgb;
    float light = dot(c, vec3(1.0 / 3.0));
    pixel = vec4(c * max(light - uBloom.a, 0.0) / max(1.0 - uBloom.a, 0.01), 1.0);
#elif defined(BLUR)
    vec3 c = texture(uPicture, uv).rgb * 0.227;
    c += (texture(uPicture, uv + uStep * 1.385).rgb + texture(uPicture, uv - uStep * 1.385).rgb) * 0.316;
    c += (texture(uPicture, uv + uStep * 3.231).rgb + texture(uPicture, uv - uStep * 3.231).rgb) * 0.070;
    pixel = vec4(c, 1.0);
#else
    vec4 picture = texture(uPicture, uv);
    vec3 c = picture.rgb;
#ifdef RADIAL
    for (int i = 1; i < 12; i++)
        c += texture(uPicture, mix(uv, uRadial.xy, uRadial.z * float(i) / 12.0)).rgb;
    c /= 12.0;
#endif
#ifdef BLOOM
    c += texture(uGlow, uv).rgb * uBloom.rgb;
#endif
#ifdef GRADED
    vec3 graded = c * uTint.rgb;
    vec3 before = looked(uLookupBefore, uLookupSize.y, clamp(graded, 0.0, 1.0));
    vec3 now = looked(uLookup, uLookupSize.x, clamp(graded, 0.0, 1.0));
    c = mix(graded, mix(before, now, uLookupBlend), uTint.a);
#endif
#ifdef CONTRAST
    c = (c - 0.5) * (1.0 + uContrast.y) + 0.5 + uContrast.x;
#endif
#ifdef PHOTO
    c = clamp(c, 0.0, 1.0);
    c = mix(c, vec3(dot(c, vec3(0.333, 0.334, 0.333))), uPhoto.z);
    c = mix(uFilmBlack, uFilmWhite, pow(c, uFilmGamma));
    float light = dot(c, vec3(0.299, 0.587, 0.114));
    vec3 glass = light < 0.5 ? uGlass.rgb * light * 2.0 : mix(uGlass.rgb, vec3(1.0), light * 2.0 - 1.0);
    c = mix(c, glass, uGlass.a * min(light * 2.0, 1.0));
    if (uPhoto.y > 0.0)
        c *= 1.0 - smoothstep(uPhoto.x, uPhoto.y, length(uv - 0.5) * 1.7);
#endif
    pixel = vec4(clamp(c, 0.0, 1.0), picture.a);
#endif
}
#endif
