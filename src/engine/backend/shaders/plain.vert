uniform vec4 _Color;
uniform vec4 _MainTex_Area;

out vec4 color;
out vec2 place;

void main()
{
    color = Color * _Color;
    place = Uv0.xy * _MainTex_Area.zw + _MainTex_Area.xy;
    gl_Position = ScreenPosition(WorldPosition());
}
