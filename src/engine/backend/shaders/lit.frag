#if HAS_PICTURE
uniform sampler2D _MainTex;
#endif

uniform float Time;

// Light and dark lie a little further apart than the sums say.
const float Contrast = 1.08;

in vec4 shaded;
in vec3 sunlit;
in vec2 place;

#if HAS_SHADOWS
uniform sampler2D ShadowMap;
in vec3 shadowPlace;
in vec2 onMap;
uniform float Clouds;

// Small clouds wander over the land.
float UnderClouds()
{
    vec2 at = onMap * 0.055 + vec2(Time * 0.028, Time * 0.012);
    at += sin(at.yx * 2.1 + 0.6) * 0.5;
    float cloud = sin(at.x) * sin(at.y * 1.3) + sin(at.x * 2.7 + 1.1) * sin(at.y * 3.1) * 0.22;
    return 1.0 - smoothstep(0.3, 0.62, cloud) * Clouds;
}

// 1 where the sun is seen past this texel.
float Sees(ivec2 texel) { return step(shadowPlace.z, texelFetch(ShadowMap, texel, 0).r); }

// How much of the sun is seen: the mean of some texels, moving smoothly from one to the next.
float SeenSun()
{
    if (any(lessThan(shadowPlace.xy, vec2(0.0))) || any(greaterThan(shadowPlace.xy, vec2(1.0)))) return 1.0;
    vec2 at = shadowPlace.xy * vec2(textureSize(ShadowMap, 0)) - 0.5;
    ivec2 first = ivec2(floor(at));
    vec2 next = fract(at);
#if HAS_SOFT_SHADOWS
    vec4 columns = vec4(1.0 - next.x, 1.0, 1.0, next.x) / 3.0;
    vec4 rows;
    for (int y = 0; y < 4; y++)
        rows[y] = dot(columns, vec4(Sees(first + ivec2(-1, y - 1)), Sees(first + ivec2(0, y - 1)), Sees(first + ivec2(1, y - 1)), Sees(first + ivec2(2, y - 1))));
    return dot(vec4(1.0 - next.y, 1.0, 1.0, next.y) / 3.0, rows);
#else
    return mix(mix(Sees(first), Sees(first + ivec2(1, 0)), next.x), mix(Sees(first + ivec2(0, 1)), Sees(first + ivec2(1, 1)), next.x), next.y);
#endif
}
#endif

#if NATURE == 1
#include "water.glsl"
#endif

void main()
{
    ClipPixel();
    float light = 1.0;
#if HAS_SHADOWS
    if (sunlit != vec3(0.0)) light = SeenSun() * UnderClouds();
#endif
    vec4 color = vec4(shaded.rgb + sunlit * light, shaded.a);
#if HAS_PICTURE
    color *= texture(_MainTex, place);
#endif
#if NATURE == 1
    color.rgb = Washed(color.rgb, shaded.rgb + sunlit * light);
#endif
    result = vec4((color.rgb - 0.5) * Contrast + 0.5, color.a);
}
