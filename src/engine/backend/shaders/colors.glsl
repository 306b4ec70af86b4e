// Adjustments of an element's colour; each is compiled in only where its switch is on.
uniform float _BrightnessMultiply;
uniform float _BrightnessAdditive;
uniform float _Saturation;
uniform float _Contrast;
uniform float _Hue;

const vec3 Luminance = vec3(0.299, 0.587, 0.114);

vec3 AdjustColor(vec3 color)
{
#if BRIGHTNESS_MULTIPLY
    color *= _BrightnessMultiply;
#endif
#if BRIGHTNESS_ADD
    color += _BrightnessAdditive;
#endif
#if SATURATION
    // 1 is grey, below 0 the colours grow stronger.
    color = mix(color, vec3(dot(color, Luminance)), _Saturation);
#endif
#if CONTRAST
    color = (color - 0.5) * _Contrast + 0.5;
#endif
#if HUE
    // A turn about the axis from black to white.
    vec3 axis = vec3(0.57735);
    color = color * cos(_Hue) + cross(axis, color) * sin(_Hue) + axis * dot(axis, color) * (1.0 - cos(_Hue));
#endif
    return clamp(color, 0.0, 1.0);
}
