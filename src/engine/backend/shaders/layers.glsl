// Mixes with the picture behind as layers of a drawing do; LAYER is 1 + the number of the mode.
uniform sampler2D Behind;

float Light(vec3 color) { return dot(color, vec3(0.3, 0.59, 0.11)); }
float Spread(vec3 color) { return max(max(color.r, color.g), color.b) - min(min(color.r, color.g), color.b); }

vec3 WithLight(vec3 color, float light)
{
    color += light - Light(color);
    float low = min(min(color.r, color.g), color.b), high = max(max(color.r, color.g), color.b);
    if (low < 0.0) color = light + (color - light) * light / (light - low);
    if (high > 1.0) color = light + (color - light) * (1.0 - light) / (high - light);
    return color;
}

vec3 WithSpread(vec3 color, float spread)
{
    float low = min(min(color.r, color.g), color.b);
    return (color - low) * spread / max(Spread(color), 0.0001);
}

vec3 Burn(vec3 below, vec3 above) { return 1.0 - min((1.0 - below) / max(above, 0.0001), 1.0); }
vec3 Dodge(vec3 below, vec3 above) { return min(below / max(1.0 - above, 0.0001), 1.0); }
vec3 Screen(vec3 below, vec3 above) { return below + above - below * above; }
vec3 Overlay(vec3 below, vec3 above) { return mix(2.0 * below * above, 1.0 - 2.0 * (1.0 - below) * (1.0 - above), step(0.5, below)); }
vec3 Vivid(vec3 below, vec3 above) { return mix(Burn(below, 2.0 * above), Dodge(below, 2.0 * above - 1.0), step(0.5, above)); }

vec3 Mix(vec3 below, vec3 above)
{
#if LAYER == 1
    return min(below, above);
#elif LAYER == 2
    return below * above;
#elif LAYER == 3
    return Burn(below, above);
#elif LAYER == 4
    return below + above - 1.0;
#elif LAYER == 5
    return Light(below) < Light(above) ? below : above;
#elif LAYER == 6
    return max(below, above);
#elif LAYER == 7
    return Screen(below, above);
#elif LAYER == 8
    return Dodge(below, above);
#elif LAYER == 9
    return below + above;
#elif LAYER == 10
    return Light(below) > Light(above) ? below : above;
#elif LAYER == 11
    return Overlay(below, above);
#elif LAYER == 12
    return mix(2.0 * below * above + below * below * (1.0 - 2.0 * above), sqrt(below) * (2.0 * above - 1.0) + 2.0 * below * (1.0 - above), step(0.5, above));
#elif LAYER == 13
    return Overlay(above, below);
#elif LAYER == 14
    return Vivid(below, above);
#elif LAYER == 15
    return below + 2.0 * above - 1.0;
#elif LAYER == 16
    return mix(min(below, 2.0 * above), max(below, 2.0 * above - 1.0), step(0.5, above));
#elif LAYER == 17
    return step(1.0, below + above);
#elif LAYER == 18
    return abs(below - above);
#elif LAYER == 19
    return below + above - 2.0 * below * above;
#elif LAYER == 20
    return below - above;
#elif LAYER == 21
    return below / max(above, 0.0001);
#elif LAYER == 22
    return WithLight(WithSpread(above, Spread(below)), Light(below));
#elif LAYER == 23
    return WithLight(WithSpread(below, Spread(above)), Light(below));
#elif LAYER == 24
    return WithLight(above, Light(below));
#else
    return WithLight(below, Light(above));
#endif
}

vec4 MixWithBehind(vec4 pixel)
{
    vec4 behind = texelFetch(Behind, ivec2(gl_FragCoord.xy), 0);
    return vec4(mix(behind.rgb, clamp(Mix(behind.rgb, pixel.rgb), 0.0, 1.0), pixel.a), behind.a + pixel.a - behind.a * pixel.a);
}
