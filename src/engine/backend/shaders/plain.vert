uniform vec4 _Color;
uniform vec4 _MainTex_Area;

out vec4 color;
out vec2 place;

#if NATURE == 3
uniform float Time;

// Clouds swell and sink, and the higher they stand the more.
vec3 Swollen(vec3 world)
{
    float swell = sin(Time * 0.45 + world.x * 0.31 + world.z * 0.17) + sin(Time * 0.31 - world.x * 0.13 + world.z * 0.37);
    return world + vec3(0.0, swell * 0.16 * clamp(Position.y, 0.0, 1.0), 0.0);
}

// They are bright towards the sun, and wide shades wander over them.
vec3 Shaded(vec3 rgb, vec3 world, vec3 normal)
{
    vec2 at = world.xz * 0.085 + vec2(Time * 0.035, Time * 0.012);
    float shade = sin(at.x * 1.7 + sin(at.y * 1.3)) * sin(at.y * 1.9 + sin(at.x * 1.1 + 2.0)) * 0.5 + 0.5;
    float towardsSun = dot(normal.xz, vec2(-0.6, -0.8)) * 0.5 + 0.5;
    return rgb * mix(vec3(0.80, 0.87, 0.97), vec3(1.0), clamp(towardsSun * 0.6 + shade * 0.7, 0.0, 1.0));
}
#endif

void main()
{
    vec3 world = WorldPosition();
    color = Color * _Color;
#if NATURE == 3
    world = Swollen(world);
    color.rgb = Shaded(color.rgb, world, WorldNormal());
#endif
    place = Uv0.xy * _MainTex_Area.zw + _MainTex_Area.xy;
    gl_Position = ScreenPosition(world);
}
