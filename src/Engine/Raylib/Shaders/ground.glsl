// Ground: light and fog per vertex, whose colour holds the weights of path, tone and cobbles.
// A tiling picture moves the thresholds of the weights, so edges stay crisp.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 2) in vec3 normal;
layout(location = 3) in vec4 color;
uniform vec4 uModel[3];
out vec3 placeAndSun; // x and z in the world, share of the sun by slope
out vec3 weights;
out vec3 ambient;
out vec4 fog;

void main()
{
    vec3 place = placed(uModel, vec4(position, 1.0));
    vec3 n = unit(placed(uModel, vec4(normal, 0.0)));
    weights = color.rgb;
    ambient = mix(uGround, uSky, n.y * 0.5 + 0.5);
    placeAndSun = vec3(place.xz, clamp(dot(n, uSunDir) * 1.3, 0.0, 1.2));
    fog = fogAt(place);
    gl_Position = uViewProjection * vec4(place, 1.0);
}
#else
in vec3 placeAndSun;
in vec3 weights;
in vec3 ambient;
in vec4 fog;
uniform sampler2D uPaint;      // soft noise, brush dabs, stone tones, joints; 4 m wide
uniform sampler2D uShadows;    // of units
uniform vec4 uShadowPlace;     // scale, offset, darkness
uniform vec3 uShadowColor;
uniform vec4 _Meadow0, _Meadow1, _Path0, _Path1, _Cobbles0, _Cobbles1;
out vec4 pixel;

void main()
{
    vec4 map = lightMapAt(placeAndSun.xy);
#ifdef PLAIN
    vec4 paint = vec4(0.5, 0.5, 0.5, 0.8);
#else
    vec4 paint = texture(uPaint, placeAndSun.xy * 0.25);
#endif
    float e = (paint.r - 0.5) * 0.46;

    // meadow in two tones, a dark rim of grass, then the path, then cobbles
    vec3 g = mix(_Meadow0.rgb, _Meadow1.rgb, clamp((weights.g + e * 0.5 - 0.30) * 2.4, 0.0, 1.0)) * (0.87 + 0.26 * paint.g);
    vec3 crisp = (weights - 0.5) * 3.6; // they fall evenly over three metres, so that edges are smooth lines
    float path = crisp.r + 0.47 + e;
    g *= 1.0 - vec3(0.20, 0.22, 0.38) * clamp((path - 0.28) * 5.0, 0.0, 1.0);
    g = mix(g, mix(_Path0.rgb, _Path1.rgb, paint.r * 0.6 + weights.g * 0.4), clamp((path - 0.47) * 17.0, 0.0, 1.0));
    g = mix(g, mix(_Cobbles0.rgb, _Cobbles1.rgb, paint.b) * (0.60 + 0.45 * paint.a),
        clamp((crisp.b + e * 0.7) * 10.0, 0.0, 1.0));
    g *= g;

    // of units: what the sun throws, and what is dark under them in any light
    vec2 shadow = texture(uShadows, placeAndSun.xy * uShadowPlace.x + uShadowPlace.yz).rg * uShadowPlace.w;
    vec3 c = g * ((ambient * map.g + uLamp * map.a) * (1.0 - shadow.g) + mix(uSun, uShadowColor, shadow.r) * (placeAndSun.z * map.r));
    pixel = vec4(screen(mix(c, fog.rgb, fog.a)), 1.0);
}
#endif
