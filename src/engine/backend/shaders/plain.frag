#if HAS_PICTURE
uniform sampler2D _MainTex;
#endif

in vec4 color;
in vec2 place;

void main()
{
    ClipPixel();
#if HAS_PICTURE
    result = texture(_MainTex, place) * color;
#else
    result = color;
#endif
}
