#if HAS_PICTURE
uniform sampler2D _MainTex;
#endif

in vec4 color;
in vec2 place;

#if NATURE == 3
#include "clouds.glsl"
in vec2 onMap;
#endif

void main()
{
    ClipPixel();
#if HAS_PICTURE
    result = texture(_MainTex, place) * color;
#else
    result = color;
#endif
#if NATURE == 3
    result.rgb = Clouded(result.rgb, onMap);
#endif
}
