out vec2 place;

void main()
{
    place = Uv0.xy;
    gl_Position = ScreenPosition(WorldPosition());
}
