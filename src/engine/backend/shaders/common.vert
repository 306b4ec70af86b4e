// Channels of a mesh; missing ones read as 0, a missing colour as white.
layout(location = 0) in vec3 Position;
layout(location = 1) in vec3 Normal;
layout(location = 2) in vec4 Tangent;
layout(location = 3) in vec4 Color;
layout(location = 4) in vec4 Uv0;
layout(location = 5) in vec4 Uv1;
layout(location = 6) in vec4 Uv2;
layout(location = 7) in vec4 Uv3;

// Vectors are rows: they stand left of the matrix.
uniform mat4 ToScreen;

#if HAS_INSTANCES
layout(location = 8) in vec4 Placement0;
layout(location = 9) in vec4 Placement1;
layout(location = 10) in vec4 Placement2;
layout(location = 11) in vec4 Placement3;
vec4 ToWorldFrom(vec4 v) { return mat4(Placement0, Placement1, Placement2, Placement3) * v; }
#elif HAS_JOINTS
uniform mat4 Joints[32];
vec4 ToWorldFrom(vec4 v) { return v * Joints[int(Uv3.x)]; }
#else
uniform mat4 ToWorld;
vec4 ToWorldFrom(vec4 v) { return v * ToWorld; }
#endif

#if HAS_CLIP
out vec2 clipPlace;
#endif

vec3 WorldPosition() { return ToWorldFrom(vec4(Position, 1.0)).xyz; }
vec3 WorldNormal() { return normalize(ToWorldFrom(vec4(Normal, 0.0)).xyz); }

vec4 ScreenPosition(vec3 world)
{
#if HAS_CLIP
    clipPlace = Position.xy;
#endif
    return vec4(world, 1.0) * ToScreen;
}
