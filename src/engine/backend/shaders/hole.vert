void main() { gl_Position = ScreenPosition(WorldPosition()); }
