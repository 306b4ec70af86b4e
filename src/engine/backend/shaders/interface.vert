uniform vec4 _Color;
uniform vec4 _MainTex_Area;

out vec4 color;
// xy: place in the picture, the glyphs or the box; z: kind of the vertex; w: radius of a box's corners.
out vec4 place;
flat out vec4 form;

void main()
{
    color = Color;
#if !TINT
    // Tinted elements carry the colour themselves, and many share one material.
    color *= _Color;
#endif
    place = Uv0;
    if (Uv0.z < 0.5) place.xy = Uv0.xy * _MainTex_Area.zw + _MainTex_Area.xy;
    form = Uv1;
    gl_Position = ScreenPosition(WorldPosition());
}
