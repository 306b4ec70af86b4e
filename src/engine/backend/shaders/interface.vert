uniform vec4 _Color;
uniform vec4 _MainTex_Area;

out vec4 color;
// xy: place in the picture, the glyphs or the box; z: kind of the vertex; w: radius of a box's corners.
out vec4 place;
flat out vec4 form;
#if SHINY || EFFECT
// The part of the texture that the picture comes from: xy its corner, zw its size.
flat out vec4 part;
out vec4 finish;
#endif

void main()
{
    color = Color;
#if !TINT
    // Tinted elements carry the colour themselves, and many share one material.
    color *= _Color;
#endif
    place = Uv0;
#if SHINY || EFFECT
    part = vec4(Tangent.xy, max(Tangent.zw, 0.0001));
    finish = vec4(Uv2.xy, Uv3.xy);
#else
    if (Uv0.z < 0.5) place.xy = Uv0.xy * _MainTex_Area.zw + _MainTex_Area.xy;
#endif
    form = Uv1;
    gl_Position = ScreenPosition(WorldPosition());
}
