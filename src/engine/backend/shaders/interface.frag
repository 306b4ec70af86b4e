#if HAS_PICTURE
uniform sampler2D _MainTex;
#endif
#if HAS_GLYPHS
uniform sampler2D _FontTex;
#endif

in vec4 color;
in vec4 place;
flat in vec4 form;

#include "colors.glsl"
#if SHINY || EFFECT
#include "effects.glsl"
#endif
#if LAYER
#include "layers.glsl"
#endif

#if HAS_GLYPHS
const float DistancePerTexel = 1.0 / 16.0;

// How much of the pixel the glyph covers; its texture holds the distance to the outline.
float Glyph(float texelsPerPixel)
{
    float inside = (texture(_FontTex, place.xy).a - 0.5) / DistancePerTexel + form.x;
    // No edge fades further than the texture knows distances, or the glyph's rectangle would show.
    float fade = min(texelsPerPixel + form.y, max(2.0 * (0.5 / DistancePerTexel - form.x), 1.0));
    return clamp(inside / fade + 0.5, 0.0, 1.0);
}
#endif

// How much of the pixel a box with round corners covers, or the line along its edge.
float Box(float unitsPerPixel)
{
    vec2 corner = abs(place.xy) - form.xy + place.w;
    float outside = min(max(corner.x, corner.y), 0.0) + length(max(corner, 0.0)) - place.w;
    if (form.z > 0.0) outside = abs(outside + form.z * 0.5) - form.z * 0.5;
    float cover = clamp(0.5 - outside / (unitsPerPixel + form.w), 0.0, 1.0);
    return form.w > 0.0 ? cover * cover * (3.0 - 2.0 * cover) : cover;
}

void main()
{
    ClipPixel();
    float perPixel = length(vec2(dFdx(place.x), dFdy(place.x)));
    vec4 pixel = color;
#if HAS_PICTURE
    // Read for every kind of vertex: neighbours of a pixel decide how finely the card reads.
#if EFFECT
    vec4 picture = texture(_MainTex, MovedPlace());
#else
    vec4 picture = texture(_MainTex, place.xy);
#endif
#if EFFECT == 7
    // Towards its edges the picture of a camera fades to the black of its empty ground.
    picture.rgb /= max(picture.a, 0.004);
#endif
    if (place.z < 0.5) pixel *= picture;
#endif
#if HAS_GLYPHS
    float glyph = Glyph(perPixel * float(textureSize(_FontTex, 0).x));
    if (place.z > 0.5 && place.z < 1.5) pixel.a *= glyph;
#endif
    if (place.z > 1.5) pixel.a *= Box(perPixel);
#if EFFECT
    pixel = ApplyEffect(pixel);
#endif
    pixel.rgb = AdjustColor(pixel.rgb);
#if SHINY
    pixel = AddShine(pixel);
#endif
#if LAYER
    pixel = MixWithBehind(pixel);
#endif
#if HAS_MULTIPLYING
    pixel.rgb *= pixel.a;
#endif
    result = pixel;
}
