uniform vec4 _Color;
uniform vec4 _MainTex_Area;
uniform vec4 _Flash;
uniform float _FlashTime;

uniform vec3 ToSun;
uniform vec3 SunColor;
uniform vec3 SkyColor;
uniform vec3 GroundColor;

out vec4 shaded;
out vec3 sunlit;
out vec2 place;
#if HAS_SHADOWS
uniform mat4 ToShadowMap;
out vec3 shadowPlace;
#endif

// Each face has one normal, so its light is worked out once for each corner instead of each pixel.
void main()
{
    vec3 world = WorldPosition();
    vec3 normal = WorldNormal();
    vec4 color = Color * _Color;
    color.rgb = mix(color.rgb, _Flash.rgb, _FlashTime);
    vec3 ambient = mix(GroundColor, SkyColor, normal.y * 0.5 + 0.5);
    float towardsSun = max(dot(normal, ToSun), 0.0);
    shaded = vec4(color.rgb * ambient, color.a);
    sunlit = color.rgb * SunColor * towardsSun;
    place = Uv0.xy * _MainTex_Area.zw + _MainTex_Area.xy;
#if HAS_SHADOWS
    shadowPlace = (vec4(world + normal * 0.02, 1.0) * ToShadowMap).xyz;
#endif
    gl_Position = ScreenPosition(world);
}
