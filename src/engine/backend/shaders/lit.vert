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
uniform sampler2D ShadowMap;
out vec3 shadowPlace;
out vec2 onMap;

// A face is looked up a little before itself, so that it casts no shadow on itself; the more the flatter the sun meets it.
vec3 ShadowPlace(vec3 world, vec3 normal, float towardsSun)
{
    float texel = 1.0 / (length(ToShadowMap[0].xyz) * float(textureSize(ShadowMap, 0).x));
    float flatness = sqrt(1.0 - towardsSun * towardsSun);
    return (vec4(world + normal * texel * 2.5 * flatness + ToSun * texel, 1.0) * ToShadowMap).xyz;
}
#endif

#if NATURE == 1
// Where on the map, and how near to a shore: 1 at it, 0 in the middle of a tile.
out vec3 wash;

// Normals of level water that lean north mark the corners at a shore; they are lit as if they stood upright.
vec3 ReadShore(vec3 world, vec3 normal)
{
    bool isLevel = normal.y > 0.5;
    wash = vec3(world.xz, isLevel && normal.z > 0.5 ? 1.0 : 0.0);
    return isLevel ? vec3(0.0, 1.0, 0.0) : normal;
}
#endif

#if NATURE == 2
uniform float Time;

// The higher the softer. Gusts wander over the land from the west.
vec3 InWind(vec3 world)
{
    float gust = sin(Time * 0.6 - world.x * 0.12 + world.z * 0.05) * 0.5 + 0.7;
    vec2 sway = sin(Time * vec2(2.1, 1.7) + world.x * 0.9 + world.z * vec2(0.6, 1.1));
    return world + vec3(sway.x, 0.0, sway.y * 0.6) * gust * 0.035 * max(Position.y, 0.0);
}
#endif

// Each face has one normal, so its light is worked out once for each corner instead of each pixel.
void main()
{
    vec3 world = WorldPosition();
#if NATURE == 2
    world = InWind(world);
#endif
    vec3 normal = WorldNormal();
#if NATURE == 1
    normal = ReadShore(world, normal);
#endif
    vec4 color = Color * _Color;
    vec3 ambient = mix(GroundColor, SkyColor, normal.y * 0.5 + 0.5);
    float towardsSun = max(dot(normal, ToSun), 0.0);
    // A flash still has light and shade, or its figure would be a flat patch.
    color.rgb = mix(color.rgb, _Flash.rgb, _FlashTime);
    shaded = vec4(color.rgb * ambient, color.a);
    sunlit = color.rgb * SunColor * towardsSun;
    place = Uv0.xy * _MainTex_Area.zw + _MainTex_Area.xy;
#if HAS_SHADOWS
    onMap = world.xz;
    shadowPlace = ShadowPlace(world, normal, towardsSun);
#endif
    gl_Position = ScreenPosition(world);
}
