#if HAS_PICTURE
uniform sampler2D _MainTex;
#endif

in vec4 shaded;
in vec3 sunlit;
in vec2 place;
#if HAS_SHADOWS
uniform sampler2D ShadowMap;
in vec3 shadowPlace;
#endif

void main()
{
    ClipPixel();
    float light = 1.0;
#if HAS_SHADOWS
    light = step(shadowPlace.z, texture(ShadowMap, shadowPlace.xy).r);
#endif
    result = vec4(shaded.rgb + sunlit * light, shaded.a);
#if HAS_PICTURE
    result *= texture(_MainTex, place);
#endif
}
