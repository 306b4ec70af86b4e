// Moving looks of single elements. Places within an element run from 0 to 1, wherever its picture lies in the texture.
uniform sampler2D _MainTex2;
uniform vec4 _MainTex_Area;
uniform float Time;

flat in vec4 part;
in vec4 finish;

vec2 Within() { return place.z > 1.5 ? place.xy / (2.0 * form.xy) + 0.5 : (place.xy - part.xy) / part.zw; }

#if EFFECT
uniform float _OffestX;
uniform float _OffestY;
uniform float _Rotation;
uniform float _ClipY;
uniform float _Brightness;
uniform float _Alpha;
uniform float _TimeS;
uniform float _Value1;
uniform float _Value2;
uniform float _Value3;
uniform float _Value4;
uniform float _BlendParam;
uniform float _BlendRadius;
uniform sampler2D _BlendMap;
uniform vec4 _Sky;

// Where the picture is read.
vec2 MovedPlace()
{
    vec2 within = Within();
#if EFFECT == 2
    float sine = sin(_Rotation), cosine = cos(_Rotation);
    within = mat2(cosine, sine, -sine, cosine) * (within - 0.5) + 0.5;
#elif EFFECT == 3
    within = fract(within * _MainTex_Area.zw + _MainTex_Area.xy);
#endif
    return clamp(within, 0.0, 1.0) * part.zw + part.xy;
}

vec4 ApplyEffect(vec4 pixel)
{
    vec2 within = Within();
#if EFFECT == 1
    // A mask that scrolls over the picture.
    pixel.a *= texture(_MainTex2, fract(within + vec2(_OffestX, _OffestY))).a;
#elif EFFECT == 2
    // The picture turns, and only what is above a line shows.
    pixel.a *= step(_ClipY, within.y);
#elif EFFECT == 3
    // The picture scrolls, behind a mask that stays.
    pixel.rgb *= _Brightness;
#if MASK
    pixel.a *= texture(_MainTex2, within).a;
#endif
#elif EFFECT == 4
    // Flames over the picture, from a sheet of 8 by 8 frames: 1 their count, 2 speed, 3 strength, 4 how far they rise.
    float frame = floor(mod(Time * _TimeS * _Value2 * 30.0, max(_Value1, 1.0)));
    vec2 cell = vec2(mod(frame, 8.0), 7.0 - floor(frame / 8.0));
    vec4 fire = texture(_MainTex2, (cell + clamp(within - vec2(0.0, _Value4), 0.0, 1.0)) / 8.0);
    pixel.rgb += fire.rgb * fire.a * _Value3;
    pixel.a *= 1.0 - _Alpha;
#elif EFFECT == 5
    // Painted in along a map: dark places first, with a soft rim.
    float radius = max(_BlendRadius, 0.001);
    pixel.a *= clamp((_BlendParam * (1.0 + radius) - texture(_BlendMap, within).r) / radius, 0.0, 1.0);
#elif EFFECT == 6
    // Each vertex brings shine, softness and a lift of the middle tones.
    float light = dot(pixel.rgb, Luminance);
    pixel.rgb += finish.w * pixel.rgb * (1.0 - pixel.rgb);
    pixel.rgb += finish.x * pow(light, mix(6.0, 1.5, finish.y));
#elif EFFECT == 8
    // Where the picture is clear, a sky of its own colour shows, which leaves the picture dark when it flashes.
    pixel = vec4(mix(_Sky.rgb, pixel.rgb, pixel.a / max(color.a, 0.004)), color.a);
#endif
    return pixel;
}
#endif

#if SHINY
uniform float _Distortion;
uniform float _LightSize;
uniform float _Intensity;
uniform float _OnlyLight;
uniform float _LightBump;
uniform vec4 _ColorShiny;
uniform vec4 _TexcoordAtlas;

// A band of light. The second texture tells by its brightness when the band passes a place.
vec4 AddShine(vec4 pixel)
{
    // No light falls on the shadows of boxes.
    if (place.z > 1.5 && form.w > 0.0) return pixel;
    float moment = texture(_MainTex2, Within()).r;
    float band = clamp(1.0 - abs(moment - _Distortion + _LightSize * 0.5) / max(_LightSize * 0.5, 0.001), 0.0, 1.0);
    float relief = mix(1.0, dot(pixel.rgb, Luminance) * 2.0, _LightBump);
    float light = band * band * _Intensity * _ColorShiny.a * relief;
    return vec4(mix(pixel.rgb, vec3(0.0), _OnlyLight) + _ColorShiny.rgb * light, pixel.a * mix(1.0, min(light, 1.0), _OnlyLight));
}
#endif
