uniform vec4 _Color;
uniform vec4 _MainTex_Area;

out vec4 color;
out vec2 place;

#if NATURE == 3
uniform float Time;
out vec2 onMap;

// Clouds swell and sink, and the higher they stand the more.
vec3 Swollen(vec3 world)
{
    float swell = sin(Time * 0.45 + world.x * 0.31 + world.z * 0.17) + sin(Time * 0.31 - world.x * 0.13 + world.z * 0.37);
    return world + vec3(0.0, swell * 0.16 * clamp(Position.y, 0.0, 1.0), 0.0);
}

// Their rims are bright towards the sun.
vec3 Rimmed(vec3 rgb, vec3 normal)
{
    return rgb * mix(vec3(0.86, 0.91, 0.98), vec3(1.0), clamp(dot(normal.xz, vec2(-0.6, -0.8)) * 0.6 + 0.7, 0.0, 1.0));
}
#elif NATURE == 4
uniform float _Scale;
#endif

void main()
{
#if NATURE == 4
    vec3 world = ToWorldFrom(vec4(Position * vec3(_Scale, 1.0, _Scale), 1.0)).xyz;
#else
    vec3 world = WorldPosition();
#endif
    color = Color * _Color;
#if NATURE == 3
    world = Swollen(world);
    onMap = world.xz;
    color.rgb = Rimmed(color.rgb, WorldNormal());
#endif
    place = Uv0.xy * _MainTex_Area.zw + _MainTex_Area.xy;
    gl_Position = ScreenPosition(world);
}
